import { Capacitor } from "@capacitor/core";
import { Directory, Filesystem } from "@capacitor/filesystem";
import type { keptFiles } from "../database";
import { messageOf } from "../failure";
import { fileOf, uniqueFileName } from "../files";
import { asBase64 } from "./nativeFiles";

/** A folder that the phone does not copy to the cloud, because the pictures can show customers' homes. */
const directory = Directory.LibraryNoCloud;
const FOLDER = "kept";
/** Bytes written at once. A whole video as base64 text would not fit into the memory of a small phone. */
const CHUNK_SIZE = 3 * 1024 * 1024;

const escaped = (character: string) => encodeURIComponent(character).replace(/%/g, "=");

/**
 * Returns the path of a key's file. Slashes are escaped, so that no key leads out of the folder. Chinese characters are
 * not, because a file name can only have 255 bytes.
 */
const pathOf = (key: string) => `${FOLDER}/${key.replace(/[/\\:?#&%=\s]/g, escaped)}`;
const keyOf = (name: string) => decodeURIComponent(name.replace(/=/g, "%"));

/** Creates the folder. The plug-in rejects if it exists already. */
const makeFolder = () => Filesystem.mkdir({ directory, path: FOLDER, recursive: true }).catch(() => {});

async function keys(): Promise<string[]> {
  await makeFolder();
  const { files } = await Filesystem.readdir({ directory, path: FOLDER });
  return files.map(({ name }) => keyOf(name));
}

async function writeInChunks(path: string, file: Blob) {
  const place = { directory: Directory.Cache, path };
  await Filesystem.writeFile({ ...place, data: await asBase64(file.slice(0, CHUNK_SIZE)) });
  for (let at = CHUNK_SIZE; at < file.size; at += CHUNK_SIZE) {
    await Filesystem.appendFile({ ...place, data: await asBase64(file.slice(at, at + CHUNK_SIZE)) });
  }
}

/** Stores files in the app's folder on the phone. */
export const fileFolder: typeof keptFiles = {
  keys,
  async get(key) {
    if (!(await keys()).includes(key)) return undefined;
    const { uri } = await Filesystem.getUri({ directory, path: pathOf(key) });
    return fileOf(Capacitor.convertFileSrc(uri));
  },
  async put(key, file) {
    // Write to the cache first and move the complete file, because the app may be closed at any moment.
    const from = uniqueFileName("part");
    try {
      await makeFolder();
      await writeInChunks(from, file);
      await Filesystem.rename({ from, directory: Directory.Cache, to: pathOf(key), toDirectory: directory });
    } catch (cause) {
      await Filesystem.deleteFile({ directory: Directory.Cache, path: from }).catch(() => {});
      // Writing to the app's own folder only fails if the phone is full.
      throw new DOMException(messageOf(cause), "QuotaExceededError");
    }
  },
  async remove(key) {
    if ((await keys()).includes(key)) await Filesystem.deleteFile({ directory, path: pathOf(key) });
  },
};
