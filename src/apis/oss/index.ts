export { GO_OSS_RETRY_TIMEOUT_MS, isOssRetryEnabled, uploadOssViaGoRetry } from "./fallback";
export {
  FILE_TYPE_MAP,
  FILETYPE,
  getFileNameAndType,
  handleUploadFileArr,
  validFileSize,
  type UploadFile,
} from "./key";
export { checkOssConfig } from "./policy";
export { uploadOss, uploadOssFun, type Uploaded, type UploadRequest } from "./upload";
