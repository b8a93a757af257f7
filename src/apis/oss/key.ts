import { getObject, toast } from "@/common/utils";
import type { PickedFile } from "@/kit";

export const defaultSubDir = "userImage";
export const defaultFolder = "file";

/** A file that the engineer picked or the app created, with its address on the phone. */
export type UploadFile = Pick<PickedFile, "path"> | { file?: unknown; url: string };

export const localAddressOf = (file: UploadFile) => ("url" in file ? file.url : file.path);

/** Returns the name under which a file is stored: "IMG_0012.jpg" for "IMG_0012.edit.jpg". */
function storedFileName(localAddress: string): string {
  const [fullName = ""] = localAddress.slice(localAddress.lastIndexOf("/") + 1).split("?");
  const [name = ""] = fullName.split(".");
  const dot = fullName.lastIndexOf(".");
  return dot < 0 ? name : name + fullName.slice(dot);
}

/** Returns the object key: the path under which the object storage will hold the file. */
export function buildObjectKey(file: UploadFile, subDir?: string, inputName?: string): string {
  const name = `${Date.now()}-${storedFileName(localAddressOf(file))}`;
  return [subDir || defaultSubDir, inputName, name].filter(Boolean).join("/").replace(/[\s+]/g, "");
}

export const FILETYPE = {
  IMAGE: "image",
  VIDEO: "video",
  EXCEL: "excel",
  WORD: "word",
  PDF: "pdf",
  PPT: "ppt",
  AUDIO: "audio",
} as const;

export const FILE_TYPE_MAP = {
  [FILETYPE.IMAGE]: ["jpg", "jpeg", "png", "JPG", "JPEG", "PNG"],
  [FILETYPE.VIDEO]: ["mp4", "m4a", "mov", "flv", "mkv"],
  [FILETYPE.EXCEL]: ["xls", "xlsx", "csv"],
  [FILETYPE.WORD]: ["doc", "docx"],
  [FILETYPE.PDF]: ["pdf"],
  [FILETYPE.PPT]: ["ppt", "pptx"],
  [FILETYPE.AUDIO]: ["mp3", "wav", "wma", "ogg", "ape", "flac", "aac"],
};

/** Returns the original name of a stored file, without the time stamp in front, and its extension. */
export function getFileNameAndType(address: string): { type: string; name: string } {
  const fileName = getObject(address).split("/").at(-1) ?? "";
  const dot = fileName.lastIndexOf(".");
  return {
    type: dot < 0 ? "" : fileName.slice(dot + 1),
    name: (dot < 0 ? fileName : fileName.slice(0, dot)).replace(/^\d{13}-/, ""),
  };
}

export function handleUploadFileArr(addresses: unknown): { url: string; type: string; name: string }[] {
  if (!Array.isArray(addresses)) return [];
  return addresses.map((url: string) => ({ url, ...getFileNameAndType(url) }));
}

/** Returns whether the file has at most `maxSize` megabytes, and shows a message if not. */
export function validFileSize(file: { size: number }, maxSize: number): boolean {
  const fits = file.size / 1024 / 1024 <= maxSize;
  if (!fits) toast(`文件大小不能超过${maxSize}M`);
  return fits;
}
