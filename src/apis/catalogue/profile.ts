import { post, postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";
import type { NumberLike, ServerRecord } from "../types";

/** Who the engineer is, for the pages about himself. */
export interface Profile {
  name?: string;
  mobile?: string;
  /** Address of his picture. */
  avatarUrl?: string;
  /** Name of his growth level. */
  starLevelName?: string;
  /** "1" once the real-name check is passed. */
  idAuth?: NumberLike;
  urgentMobile?: string;
  address?: string;
}

export const getProfileApi = postWithoutArgs<Profile>("/tvd/appuser/getProfile");
export const changeProfileApi = post<{ engineerId: NumberLike; name: string; idCardNo: string }>(
  "/tvd/appuser/changeProfile",
  { requestAnalyticsPayload: "none" },
);

/** "cancel" ends the service and keeps the person's data. */
export const deleteProfileApi = post<{ engineerId: NumberLike; type: "delete" | "cancel" }>(
  "/tvd/appuser/deleteProfile",
);

/** `avatarUrl` is an object key. */
export const changeAvatarApi = post<{ avatarUrl: string }>("/jtvd/m/user/settingCenter/changeAvatar");
export const saveUserAvatarImg = post<ServerRecord>("/tvd/appuser/saveUserAvatarImg");
export const changeUrgentMobileApi = post<{ urgentMobile: string }>(
  "/jtvd/m/user/settingCenter/changeUrgentMobile",
  { loading: true, loadingTitle: "设置中" },
);

export interface Portrait {
  needUploadHalfLengthPortrait?: Flag;
  /** Address of the one on file. */
  halfLengthPortrait?: string;
  /** Why the last one was refused. */
  failReason?: string;
  /** He may put the question for a portrait off. */
  canClose?: Flag;
}

export const getHalfLengthPortraitApi = postWithoutArgs<Portrait>("/tvd/appuser/getHalfLengthPortrait", {
  requestAnalyticsPayload: "none",
});

/** `halfLengthPortrait` is an object key. */
export const uploadHalfLengthPortraitApi = post<{ halfLengthPortrait: string }>(
  "/tvd/appuser/uploadHalfLengthPortrait",
  { requestAnalyticsPayload: "none" },
);

export const myProfileUpdateHintApi = postWithoutArgs("/jtvd/m/user/settingCenter/myProfileUpdateHint");
export const hasSeenMyProfileUpdateHintApi = postWithoutArgs(
  "/jtvd/m/user/settingCenter/hasSeenMyProfileUpdateHint",
);

export const getEngineerEletronicCard = post<ServerRecord>("/tvd/appteam/getEngineerEletronicCard", {
  loading: true,
  loadingTitle: "获取数据中",
});
