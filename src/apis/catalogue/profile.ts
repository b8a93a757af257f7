import { post, postBare } from "../endpoint";
import type { Flag } from "../records/common";
import type { NumberLike, ServerRecord } from "../types";

export const getProfileApi = postBare<ServerRecord>("/tvd/appuser/getProfile");
export const changeProfileApi = post<{ engineerId: NumberLike; name: string; idCardNo: string }>(
  "/tvd/appuser/changeProfile",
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
export const getHalfLengthPortraitApi = postBare<ServerRecord & { needUploadHalfLengthPortrait: Flag }>(
  "/tvd/appuser/getHalfLengthPortrait",
);

/** `halfLengthPortrait` is an object key. */
export const uploadHalfLengthPortraitApi = post<{ halfLengthPortrait: string }>(
  "/tvd/appuser/uploadHalfLengthPortrait",
);

/** False: the engineer still has to be led to his profile picture. */
export const avatarHintApi = postBare<{ avatarHint: Flag }>("/tvd/appuser/avatarHint");
export const hasSeenAvatarHintApi = postBare("/tvd/appuser/hasSeenAvatarHint");
export const myProfileUpdateHintApi = postBare("/jtvd/m/user/settingCenter/myProfileUpdateHint");
export const hasSeenMyProfileUpdateHintApi = postBare(
  "/jtvd/m/user/settingCenter/hasSeenMyProfileUpdateHint",
);

export const getEngineerEletronicCard = post<ServerRecord>("/tvd/appteam/getEngineerEletronicCard", {
  loading: true,
  loadingTitle: "获取数据中",
});
