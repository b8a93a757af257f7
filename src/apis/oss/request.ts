import type { ServerRecord } from "../types";
import type { UploadFile } from "./key";

export interface UploadRequest {
  file: UploadFile;
  subDir?: string;
  /** Folder below the sub-directory. */
  inputName?: string;
  /** Resolve with the object's key instead of its record. */
  returnHandleUrl?: boolean;
  /** No toast when the network fails. */
  hideFailToast?: boolean;
  /** Further form fields. */
  formDataSupple?: Record<string, unknown>;
  onProgress?(percent: number): void;
}

/** `url` is the stored file's full address; records sent to the servers carry its key (`getObject`). */
export type Uploaded<Request extends UploadRequest> = Request extends { returnHandleUrl: true }
  ? string
  : ServerRecord & { url: string };
