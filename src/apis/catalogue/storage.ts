import { post } from "../endpoint";
import type { NumberLike } from "../types";

// The request analytics never record the content of the two operations below: it may be about photos of identity cards.
export const getOssObjectApi = post<{ object: string }, { url: string }>("/tvd/apporder/getOssObject", {
  requestAnalyticsPayload: "none",
});
export const delOssObjectApi = post<{ object: string }>("/tvd/apporder/delOssObject", {
  requestAnalyticsPayload: "none",
});

/** Returns the address of a still picture from a video. */
export const getVideoCoverApi = post<{ object: string }, string>("/tvd/apporder/getVideoCover");

/** A signed permission to upload files to the object storage. */
export interface UploadPolicy {
  accessid: string;
  policy: string;
  signature: string;
  token?: string;
  /** Address of the storage without `https:`, beginning with "//". */
  host: string;
  authorization?: string;
  callback?: string;
  /** When the policy expires, in seconds since 1970. */
  expire?: NumberLike;
  /** The sub-directory for which the policy is valid. */
  key?: string;
}

/** Returns an upload policy. The function of the same name in `src/apis/oss` uploads the file. */
export const uploadOss = post<{ subDir: string; folderName: string }, UploadPolicy>("/tvd/wxupload/oss", {
  loading: true,
  loadingTitle: "加载中",
});

/** Returns a policy for the second upload channel, which is used if the first one fails. */
export const uploadGoOssPolicyApi = post<{ subDir: string; folderName: string }, UploadPolicy>(
  "/goApi/v1/appnew/oss/uploadPolicy",
  { hideNetError: true, showFailToast: false, loading: false },
);
