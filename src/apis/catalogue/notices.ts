import { mainApiHost } from "@/config/index.config";
import { getWithoutArgs, post, postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

/** A notice, a rule or a course as the lists show it. */
export interface SchoolCard {
  id: NumberLike;
  title: string;
  cover?: string;
  introduction?: string;
  /** Names joined by ", ". */
  tags?: string;
  createTime?: string;
  readCount?: NumberLike;
  likeCount?: NumberLike;
  /** Only courses have one: "word" or "video". */
  format?: string;
}

export interface Notice {
  title: string;
  /** HTML. */
  content: string;
  normalShow?: Flag;
  createTime?: string;
  updateTime?: string;
  likeCount?: NumberLike;
  hasLiked?: Flag;
}

/** The lines that scroll at the top of the school. */
export const getSchoolIndexApi = postWithoutArgs<{ trumpetList: ServerList<{ content: string }> }>(
  "/jtvd/m/school/school/index",
);

/** All notices when no page is asked for. */
export const getNotifyListApi = post<{ page?: number; pageSize?: number }, ServerList<SchoolCard>>(
  "/jtvd/m/school/schoolNotify/notifyList",
);
export const getNotifyDetail = post<{ id: NumberLike }, Notice>("/jtvd/m/school/schoolNotify/notifyDetail", {
  loading: true,
  loadingTitle: "获取中",
});

/** For agreements that only the platform's main host knows. */
export const getNotifyDetailFromSaasApi = post<{ id: NumberLike }, Notice>(
  "/jtvd/m/school/schoolNotify/notifyDetail",
  { loading: true, loadingTitle: "获取中", baseUrl: mainApiHost },
);
export const setNotifyRead = post<{ id: NumberLike }>("/jtvd/m/school/schoolNotify/notifyRead");
export const notifyLikeApi = post<{ id: NumberLike }>("/jtvd/m/school/schoolNotify/notifyLike");
export const notifyCancelLikeApi = post<{ id: NumberLike }>("/jtvd/m/school/schoolNotify/notifyCancelLike");
export const getNotifyLikeCountApi = post<{ id: NumberLike }, { likeCount: NumberLike }>(
  "/jtvd/m/school/schoolNotify/getNotifyLike",
);

/** Tag names by the colour they are shown in. */
export const getTagsListApi = postWithoutArgs<Record<string, ServerList<string>>>(
  "/jtvd/m/school/schoolNotify/getTagsList",
);

/** Which notice explains the notification settings of which phone makers; `all` serves the others. */
export const mobilePushSettingApi = getWithoutArgs<
  Record<string, { id: NumberLike; children: ServerList<string> }>
>("/jtvd/m/school/schoolNotify/mobilePushSetting");
