import { post, postBare } from "../endpoint";
import type { JsonText } from "../records/common";
import type { NumberLike, ServerRecord } from "../types";

/** States of the checks: 0 is not submitted. */
export interface EngineerAuthInfo {
  idAuth: NumberLike;
  aicAuth: NumberLike;
  dodAuth: NumberLike;
  dodAuthStatus: NumberLike;
  /** Button labels to states. */
  authStatusConfig: Record<string, NumberLike>;
}

export const engineerAuthInfoApi = postBare<EngineerAuthInfo>("/tvd/appuser/engineerAuthInfo");

/** Picture addresses when read, object keys when saved. */
export interface CategoryProofs {
  lockAuthPic?: string;
  electricianAuthFrontPic?: string;
  electricianAuthBehindPic?: string;
}

export const getCategoryAuthInfoApi = postBare<CategoryProofs>("/tvd/appuser/getCategoryAuthInfo");
export const uploadCategoryAuthInfoApi = post<CategoryProofs>("/tvd/appuser/uploadCategoryAuthInfo", {
  loading: true,
  loadingTitle: "提交中",
});

// Identity and qualifications; pictures are keys of the object storage

export const checkCareFreeStatus = postBare("/tvd/appauth/checkCareFreeStatus");

export const getCarVerifyConfigApi = postBare<{ carTypeConfig: Record<string, ServerRecord> }>(
  "/jtvd/m/service/getCarVerifyConfig",
);
export const getCarVerifyResApi = postBare<ServerRecord & { carType?: NumberLike }>(
  "/jtvd/m/service/getCarVerifyRes",
);
export const serviceCarVerifyApi = post<{
  carType: NumberLike;
  carPlate: string;
  licensePics: JsonText<string[]>;
  carPics: JsonText<{ front: string; side: string; behind: string }>;
}>("/jtvd/m/service/serviceCarVerify");
