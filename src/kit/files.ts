import { Failure } from "./failure";
import type { PickedFile } from "./phone/types";

const extensions: Record<string, string> = {
  "image/jpeg": "jpg",
  "image/svg+xml": "svg",
  "video/quicktime": "mov",
  "video/3gpp": "3gp",
  "video/x-matroska": "mkv",
  "audio/mpeg": "mp3",
  "text/plain": "txt",
  "application/vnd.android.package-archive": "apk",
};

let lastNumber = 0;

/** Returns a new file name. The phone's own names and the time are not unique: it can name all photos the same. */
export function uniqueFileName(extension: string): string {
  lastNumber += 1;
  const random = Math.random().toString(36).slice(2, 8).padEnd(6, "0");
  return `${Date.now().toString(36)}${lastNumber.toString(36)}${random}.${extension}`;
}

export function extensionOf({ type = "", name = "" }: { type?: string; name?: string }): string {
  const mime = type.split(";")[0].toLowerCase();
  if (extensions[mime]) return extensions[mime];
  const [kind, format] = mime.split("/");
  if (["image", "video", "audio"].includes(kind) && /^[a-z0-9]+$/.test(format ?? "")) return format;
  return /\.([a-z0-9]{1,8})$/i.exec(name)?.[1].toLowerCase() ?? "bin";
}

const kept = new Map<string, File>();

/**
 * Keeps a file in memory until `releaseFile`. Its path can be loaded like any address, and ends in "#/" and the file's
 * name, because some callers read the name from the path.
 */
export function keepFile(content: Blob, extension?: string): PickedFile {
  const name = uniqueFileName(
    extension ?? extensionOf({ type: content.type, name: content instanceof File ? content.name : "" }),
  );
  const file = new File([content], name, { type: content.type });
  const path = `${URL.createObjectURL(file)}#/${name}`;
  kept.set(path, file);
  return { path, name, size: file.size, type: file.type };
}

export async function fileOf(path: string, { isCached = true } = {}): Promise<File> {
  const file = kept.get(path);
  if (file) return file;
  const answer = await fetch(path, { cache: isCached ? "default" : "no-store" }).catch(() => undefined);
  // iPhones answer without a status (0) when the app reads a video that is stored on the phone.
  if (!answer || (!answer.ok && answer.status !== 0)) throw new Failure("openFile:fail no such file");
  const content = await answer.blob();
  const name = fileNameOf(path) || uniqueFileName(extensionOf(content));
  return new File([content], name, { type: content.type });
}

export function releaseFile(path: string) {
  kept.delete(path);
  if (path.startsWith("blob:")) URL.revokeObjectURL(path.split("#")[0]);
}

function fileNameOf(path: string): string {
  if (path.startsWith("data:")) return "";
  const address = path.startsWith("blob:") ? (path.split("#")[1] ?? "") : path.split(/[?#]/)[0];
  const name = address.slice(address.lastIndexOf("/") + 1);
  return name.includes(".") ? name : "";
}
