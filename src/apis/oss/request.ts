import type { ServerRecord } from "../types";
import type { UploadFile } from "./key";

export interface UploadRequest {
  file: UploadFile;
  subDir?: string;
  /** Folder below `subDir` in which the file is stored. */
  inputName?: string;
  /** Resolves with the object key instead of the record of the stored file. */
  returnHandleUrl?: boolean;
  /**
   * Shows no message if the upload policy cannot be loaded or the storage cannot be reached. If the storage refuses the
   * file, a message is still shown.
   */
  hideFailToast?: boolean;
  /** Further fields to send in the upload form. */
  formDataSupple?: Record<string, unknown>;
  onProgress?(percent: number): void;
}

/** The result of an upload. `url` is the full address; requests send the object key, which `getObject` returns. */
export type Uploaded<Request extends UploadRequest> = Request extends { returnHandleUrl: true }
  ? string
  : ServerRecord & { url: string };
