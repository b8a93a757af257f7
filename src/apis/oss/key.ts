import { getObject, toast } from "@/common/utils";
import type { PickedFile } from "@/kit";

export const defaultSubDir = "userImage";
export const defaultFolder = "file";

/** A picked file, or one that was made in the app, with its local address. */
export type UploadFile = Pick<PickedFile, "path"> | { file?: unknown; url: string };

export const localAddressOf = (file: UploadFile) => ("url" in file ? file.url : file.path);

/** "IMG_0012.edit.jpg" is stored as "IMG_0012.jpg". */
function storedFileName(localAddress: string): string {
  const [fullName = ""] = localAddress.slice(localAddress.lastIndexOf("/") + 1).split("?");
  const [name = ""] = fullName.split(".");
  const dot = fullName.lastIndexOf(".");
  return dot < 0 ? name : name + fullName.slice(dot);
}

/** Where the file will lie in the storage. */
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

/** The name a stored file had before its time stamp was put in front, and its extension. */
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

/** `maxSize` in megabytes. */
export function validFileSize(file: { size: number }, maxSize: number): boolean {
  const fits = file.size / 1024 / 1024 <= maxSize;
  if (!fits) toast(`文件大小不能超过${maxSize}M`);
  return fits;
}
