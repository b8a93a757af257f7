import type { MediaSource, PermissionId } from "@/kit";

export interface ImageSource {
  name: string;
  key: MediaSource;
  /** The permission that this source needs. */
  rightAuth: PermissionId;
}

export const imageSources: ImageSource[] = [
  { name: "拍摄", key: "camera", rightAuth: "CAMERA" },
  { name: "从相册选择", key: "album", rightAuth: "WRITE_EXTERNAL_STORAGE" },
];
