import { post } from "../endpoint";
import type { NumberLike } from "../types";

// The object may be the photo of an identity card.
export const getOssObjectApi = post<{ object: string }, { url: string }>("/tvd/apporder/getOssObject", {
  requestAnalyticsPayload: "none",
});
export const delOssObjectApi = post<{ object: string }>("/tvd/apporder/delOssObject", {
  requestAnalyticsPayload: "none",
});

/** Answers the address of a picture taken from the video. */
export const getVideoCoverApi = post<{ object: string }, string>("/tvd/apporder/getVideoCover");

/** Signed leave to put files into the object storage. */
export interface UploadPolicy {
  accessid: string;
  policy: string;
  signature: string;
  token?: string;
  /** Without scheme: begins with "//". */
  host: string;
  authorization?: string;
  callback?: string;
  /** Seconds since 1970. */
  expire?: NumberLike;
  /** The sub-directory it was issued for. */
  key?: string;
}

/** Fetches the policy; the upload itself is the function of the same name in the upload client. */
export const uploadOss = post<{ subDir: string; folderName: string }, UploadPolicy>("/tvd/wxupload/oss", {
  loading: true,
  loadingTitle: "加载中",
});

/** The second road, for when an upload with the first policy failed. */
export const uploadGoOssPolicyApi = post<{ subDir: string; folderName: string }, UploadPolicy>(
  "/goApi/v1/appnew/oss/uploadPolicy",
  { hideNetError: true, showFailToast: false, loading: false },
);
