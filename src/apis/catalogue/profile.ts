import { post, postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";
import type { NumberLike, ServerRecord } from "../types";

/** The engineer's personal data. */
export interface Profile {
  name?: string;
  mobile?: string;
  /** Address of the profile picture. */
  avatarUrl?: string;
  /** Name of the engineer's level. */
  starLevelName?: string;
  /** 1 if the engineer has passed the real-name check. */
  idAuth?: NumberLike;
  urgentMobile?: string;
  address?: string;
}

export const getProfileApi = postWithoutArgs<Profile>("/tvd/appuser/getProfile", { needs: true });
export const changeProfileApi = post<{ engineerId: NumberLike; name: string; idCardNo: string }>(
  "/tvd/appuser/changeProfile",
  { requestAnalyticsPayload: "none" },
);

/** Closes the account. "cancel" keeps the personal data, "delete" removes it. */
export const deleteProfileApi = post<{ engineerId: NumberLike; type: "delete" | "cancel" }>(
  "/tvd/appuser/deleteProfile",
);

/** Changes the profile picture. `avatarUrl` is an object key. */
export const changeAvatarApi = post<{ avatarUrl: string }>("/jtvd/m/user/settingCenter/changeAvatar");
export const saveUserAvatarImg = post<ServerRecord>("/tvd/appuser/saveUserAvatarImg");
export const changeUrgentMobileApi = post<{ urgentMobile: string }>(
  "/jtvd/m/user/settingCenter/changeUrgentMobile",
  { loading: true, loadingTitle: "设置中" },
);

export interface Portrait {
  needUploadHalfLengthPortrait?: Flag;
  /** Address of the current portrait. */
  halfLengthPortrait?: string;
  /** Why the last portrait was refused. */
  failReason?: string;
  /** The engineer can close the request for a portrait and answer it later. */
  canClose?: Flag;
}

export const getHalfLengthPortraitApi = postWithoutArgs<Portrait>("/tvd/appuser/getHalfLengthPortrait", {
  requestAnalyticsPayload: "none",
});

/** Submits a portrait. `halfLengthPortrait` is an object key. */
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
