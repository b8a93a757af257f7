import { post } from "../endpoint";
import type { Flag, JsonText } from "../records/common";
import type { ServerRecord } from "../types";

// Identity and qualifications; pictures are keys of the object storage

/** Reads name and number off the photo of an ID card. */
export const getIdCardInfo = post<{ imgUrl: string }, { name: string; code: string }>(
  "/tvd/appauth/getIdCardInfo",
  { loading: true, loadingTitle: "正在识别身份证", requestAnalyticsPayload: "none" },
);

export interface IdAuthBody {
  name: string;
  /** As typed, and as read off the photo. */
  idCardNo: string;
  originalIdCardNo: string;
  idPics: JsonText<{ front: string; behind: string; topHalf: string }>;
  halfLengthPortrait: string;
  /** "tmall" when the door sign-in asked for the check. */
  type: "tmall" | "";
}

/** `tmallIdCardNotChange`: it is the card that Tmall knows already, so nothing has changed there. */
export const idAuth = post<IdAuthBody, { tmallIdCardNotChange?: Flag }>("/tvd/appauth/idAuth", {
  requestAnalyticsPayload: "none",
});
export const aicAuth = post<{
  aicPics: string;
  companyName: string;
  licenseCode: string;
  companyAddress: string;
}>("/tvd/appauth/aicAuth", { loading: true, loadingTitle: "请求中" });

/** Proof that the engineer is registered with the ziv installer platform. */
export const dodAuthApi = post<{ pic: string }>("/tvd/appauth/dodAuth", {
  loading: true,
  loadingTitle: "提交中",
});
export const checkAuthResult = post<ServerRecord>("/tvd/appauth/checkAuthResult");
