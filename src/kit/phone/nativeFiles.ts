import { Capacitor, registerPlugin } from "@capacitor/core";
import { Directory, Filesystem } from "@capacitor/filesystem";
import { extensionOf, fileOf, uniqueFileName } from "../files";
import type { Downloader } from "../http";

const uriIn = async (directory: Directory, path: string) =>
  (await Filesystem.getUri({ directory, path })).uri;

export function asBase64(content: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result).split(",")[1] ?? "");
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(content);
  });
}

/** Milliseconds without any data after which a download has failed. */
const LONGEST_SILENCE = 60_000;

/**
 * Downloads a file to the phone's cache and returns its address there. Every answer but a success rejects.
 *
 * The file plug-in recommends another plug-in for downloads, which on Android 10 and older only works with a permission
 * for the engineer's own files.
 */
async function downloadToCache({
  url,
  header,
  extension = "bin",
  onProgress,
}: Omit<Parameters<Downloader>[0], "signal">): Promise<string> {
  const place = { directory: Directory.Cache, path: uniqueFileName(extension) };
  const listener = await Filesystem.addListener("progress", (progress) => {
    if (progress.url === url && progress.contentLength > 0)
      onProgress?.(Math.floor((progress.bytes / progress.contentLength) * 100));
  });
  try {
    await Filesystem.downloadFile({
      ...place,
      url,
      headers: header,
      progress: true,
      connectTimeout: LONGEST_SILENCE,
      readTimeout: LONGEST_SILENCE,
    });
    return await uriIn(place.directory, place.path);
  } catch (failure) {
    // Delete what has arrived: app packages are large.
    await Filesystem.deleteFile(place).catch(() => {});
    throw failure;
  } finally {
    await listener.remove();
  }
}

/** Downloads a file straight to the phone's disk, because app packages are too large for the web view's memory. */
export const nativeDownload: Downloader = async (call) => ({
  statusCode: 200,
  tempFilePath: Capacitor.convertFileSrc(await downloadToCache(call)),
});

/**
 * Returns a file's address on the phone. `path` is an address that the app's web view can load. A file that exists only
 * in the web view or on the web is written to the phone's cache first.
 */
export async function nativeUri(path: string): Promise<string> {
  const files = Capacitor.convertFileSrc("file:///");
  if (path.startsWith(files)) return `file:///${path.slice(files.length)}`;
  // The web view may show pictures of all hosts, but only read those of hosts that allow it.
  if (/^https?:/.test(path) && !path.startsWith(`${location.origin}/`))
    return downloadToCache({ url: path, extension: extensionOf({ name: new URL(path).pathname }) });
  const file = await fileOf(path);
  const name = uniqueFileName(extensionOf(file));
  const written = await Filesystem.writeFile({
    directory: Directory.Cache,
    path: name,
    data: await asBase64(file),
  });
  return written.uri;
}

/**
 * Reads a text file of the system. The file plug-in would first ask the engineer for the permission to read photos and
 * media, so the web view opens the file.
 */
export async function readSystemText(path: string): Promise<string> {
  const file = await fileOf(Capacitor.convertFileSrc(`file://${path}`), { isCached: false });
  return file.text();
}

export const nativeFiles = {
  async save(tempPath: string) {
    const from = await nativeUri(tempPath);
    const to = from.slice(from.lastIndexOf("/") + 1);
    // Move the file: with a copy, a large package would also stay in the cache.
    await Filesystem.rename({ from, to, toDirectory: Directory.Data });
    return Capacitor.convertFileSrc(await uriIn(Directory.Data, to));
  },
  deleteSaved: async (path: string) => Filesystem.deleteFile({ path: await nativeUri(path) }),
  async size(path: string) {
    if (path.startsWith("blob:")) return (await fileOf(path)).size;
    return (await Filesystem.stat({ path: await nativeUri(path) })).size;
  },
};

/** The app's own plug-in for Android's album; see `tools/phone`. */
const album = registerPlugin<{ save(picture: { path: string }): Promise<void> }>("Album");

/** Copies a picture to the phone's album. */
export const copyToAlbum = async (path: string) => album.save({ path: await nativeUri(path) });

export async function cacheSize(path = ""): Promise<number> {
  const { files } = await Filesystem.readdir({ directory: Directory.Cache, path });
  const sizes = files.map((file) =>
    file.type === "directory" ? cacheSize(`${path}/${file.name}`) : file.size,
  );
  return (await Promise.all(sizes)).reduce((sum, size) => sum + size, 0);
}

export async function emptyFolder(directory: Directory) {
  const { files } = await Filesystem.readdir({ directory, path: "" });
  for (const { name, type } of files) {
    if (type === "directory") await Filesystem.rmdir({ directory, path: name, recursive: true });
    else await Filesystem.deleteFile({ directory, path: name });
  }
}
