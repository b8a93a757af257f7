export { GO_OSS_RETRY_TIMEOUT_MS, isOssRetryEnabled, uploadOssViaGoRetry } from "./fallback";
export {
  FILE_TYPE_MAP,
  FILETYPE,
  getFileNameAndType,
  handleUploadFileArr,
  validFileSize,
  type UploadFile,
} from "./key";
export { forgetPhotoPlace, measurePhotoPlace, noteOrigin, originPrefix, restoreOrigin } from "./photoOrigin";
export { checkOssConfig } from "./policy";
export type { Uploaded, UploadRequest } from "./request";
export { uploadOss, uploadToStorage } from "./upload";
