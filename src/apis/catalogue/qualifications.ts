import { post, postWithoutArgs } from "../endpoint";
import type { JsonText } from "../records/common";
import type { NumberLike } from "../types";

/** The state of each of the engineer's checks, such as the real-name check (`idAuth`); 0 if it was not submitted. */
export interface EngineerAuthInfo {
  idAuth: NumberLike;
  aicAuth: NumberLike;
  dodAuth: NumberLike;
  dodAuthStatus: NumberLike;
  /** The numbers that the states above can have, by the label of the button for this state. */
  authStatusConfig: Record<string, NumberLike>;
}

export const engineerAuthInfoApi = postWithoutArgs<EngineerAuthInfo>("/tvd/appuser/engineerAuthInfo", {
  needs: true,
});

/** Pictures of certificates by field name: addresses when loaded, object keys when saved. */
export type CategoryProofs = Record<string, string>;

export const getCategoryAuthInfoApi = postWithoutArgs<CategoryProofs>("/tvd/appuser/getCategoryAuthInfo");
export const uploadCategoryAuthInfoApi = post<CategoryProofs>("/tvd/appuser/uploadCategoryAuthInfo", {
  loading: true,
  loadingTitle: "提交中",
});

export const checkCareFreeStatus = postWithoutArgs("/tvd/appauth/checkCareFreeStatus");

export const getCarVerifyConfigApi = postWithoutArgs<{ carTypeConfig: Record<string, { name: string }> }>(
  "/jtvd/m/service/getCarVerifyConfig",
);

/** The engineer's vehicle. Empty if none was submitted. */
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
