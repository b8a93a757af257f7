import { post } from "../endpoint";
import type { Flag, JsonText } from "../records/common";
import type { ServerRecord } from "../types";

// Below: operations for the identity check and qualifications. They send all pictures as object keys

/** Reads name and number from the photo of an ID card. */
export const getIdCardInfo = post<{ imgUrl: string }, { name: string; code: string }>(
  "/tvd/appauth/getIdCardInfo",
  { loading: true, loadingTitle: "正在识别身份证", requestAnalyticsPayload: "none" },
);

export interface IdAuthBody {
  name: string;
  /** Number of the ID card, as entered by the engineer. */
  idCardNo: string;
  /** Number of the ID card, as read from its photo. */
  originalIdCardNo: string;
  idPics: JsonText<{ front: string; behind: string; topHalf: string }>;
  halfLengthPortrait: string;
  /** "tmall" if the sign-in at the door requires the check. */
  type: "tmall" | "";
}

/** Submits the real-name check. `tmallIdCardNotChange`: nothing has changed, because Tmall already knew this card. */
export const idAuth = post<IdAuthBody, { tmallIdCardNotChange?: Flag }>("/tvd/appauth/idAuth", {
  requestAnalyticsPayload: "none",
});
export const aicAuth = post<{
  aicPics: string;
  companyName: string;
  licenseCode: string;
  companyAddress: string;
}>("/tvd/appauth/aicAuth", { loading: true, loadingTitle: "请求中" });

/** Submits a picture that proves the engineer's registration with the ziv installer platform. */
export const dodAuthApi = post<{ pic: string }>("/tvd/appauth/dodAuth", {
  loading: true,
  loadingTitle: "提交中",
});
export const checkAuthResult = post<ServerRecord>("/tvd/appauth/checkAuthResult");
