import { Capacitor } from "@capacitor/core";
import { Directory, Filesystem } from "@capacitor/filesystem";
import type { keptFiles } from "../database";
import { messageOf } from "../failure";
import { fileOf, uniqueFileName } from "../files";
import { asBase64 } from "./nativeFiles";

/** Customers' homes are on these pictures: they stay out of the phone's cloud. */
const directory = Directory.LibraryNoCloud;
const FOLDER = "kept";
/** A video as one text would not fit into a small phone's memory. */
const PIECE = 3 * 1024 * 1024;

const escaped = (sign: string) => encodeURIComponent(sign).replace(/%/g, "=");

/** All lie in one folder, and no key leads out of it. Chinese signs stay as they are: a name has only 255 bytes. */
const pathOf = (key: string) => `${FOLDER}/${key.replace(/[/\\:?#&%=\s]/g, escaped)}`;
const keyOf = (name: string) => decodeURIComponent(name.replace(/=/g, "%"));

/** The plug-in refuses to make a folder that is there. */
const makeFolder = () => Filesystem.mkdir({ directory, path: FOLDER, recursive: true }).catch(() => {});

async function keys(): Promise<string[]> {
  await makeFolder();
  const { files } = await Filesystem.readdir({ directory, path: FOLDER });
  return files.map(({ name }) => keyOf(name));
}

async function writeInPieces(path: string, file: Blob) {
  const place = { directory: Directory.Cache, path };
  await Filesystem.writeFile({ ...place, data: await asBase64(file.slice(0, PIECE)) });
  for (let at = PIECE; at < file.size; at += PIECE) {
    await Filesystem.appendFile({ ...place, data: await asBase64(file.slice(at, at + PIECE)) });
  }
}

/** Keeps files in the phone's own folder for the app. */
export const fileFolder: typeof keptFiles = {
  keys,
  async get(key) {
    if (!(await keys()).includes(key)) return undefined;
    const { uri } = await Filesystem.getUri({ directory, path: pathOf(key) });
    return fileOf(Capacitor.convertFileSrc(uri));
  },
  async put(key, file) {
    // It moves to its place once it is whole: the app may end at any moment.
    const from = uniqueFileName("part");
    try {
      await makeFolder();
      await writeInPieces(from, file);
      await Filesystem.rename({ from, directory: Directory.Cache, to: pathOf(key), toDirectory: directory });
    } catch (cause) {
      await Filesystem.deleteFile({ directory: Directory.Cache, path: from }).catch(() => {});
      // The app's own folder refuses a file only when the phone is full.
      throw new DOMException(messageOf(cause), "QuotaExceededError");
    }
  },
  async remove(key) {
    if ((await keys()).includes(key)) await Filesystem.deleteFile({ directory, path: pathOf(key) });
  },
};
