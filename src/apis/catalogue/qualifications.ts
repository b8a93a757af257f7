import { post, postWithoutArgs } from "../endpoint";
import type { JsonText } from "../records/common";
import type { NumberLike } from "../types";

/** States of the checks: 0 is not submitted. */
export interface EngineerAuthInfo {
  idAuth: NumberLike;
  aicAuth: NumberLike;
  dodAuth: NumberLike;
  dodAuthStatus: NumberLike;
  /** Button labels to states. */
  authStatusConfig: Record<string, NumberLike>;
}

export const engineerAuthInfoApi = postWithoutArgs<EngineerAuthInfo>("/tvd/appuser/engineerAuthInfo");

/** By the certificate's field: picture addresses when read, object keys when saved. */
export type CategoryProofs = Record<string, string>;

export const getCategoryAuthInfoApi = postWithoutArgs<CategoryProofs>("/tvd/appuser/getCategoryAuthInfo");
export const uploadCategoryAuthInfoApi = post<CategoryProofs>("/tvd/appuser/uploadCategoryAuthInfo", {
  loading: true,
  loadingTitle: "提交中",
});

// Identity and qualifications; pictures are keys of the object storage

export const checkCareFreeStatus = postWithoutArgs("/tvd/appauth/checkCareFreeStatus");

export const getCarVerifyConfigApi = postWithoutArgs<{ carTypeConfig: Record<string, { name: string }> }>(
  "/jtvd/m/service/getCarVerifyConfig",
);

/** Empty before a vehicle was handed in. */
export interface CarVerification {
  carType?: { type?: NumberLike; name?: string };
  carPlate?: string;
  statusName?: string;
  refuseReason?: string;
}

export const getCarVerifyResApi = postWithoutArgs<CarVerification>("/jtvd/m/service/getCarVerifyRes");
export const serviceCarVerifyApi = post<{
  carType: NumberLike;
  carPlate: string;
  licensePics: JsonText<string[]>;
  carPics: JsonText<{ front: string; side: string; behind: string }>;
}>("/jtvd/m/service/serviceCarVerify");
