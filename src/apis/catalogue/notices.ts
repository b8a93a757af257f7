import { mainApiHost } from "@/config/index.config";
import { getWithoutArgs, post, postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

/** A notice, rule or course in a list. */
export interface SchoolCard {
  id: NumberLike;
  title: string;
  cover?: string;
  introduction?: string;
  /** Names of the tags, joined by ", ". */
  tags?: string;
  createTime?: string;
  readCount?: NumberLike;
  likeCount?: NumberLike;
  /** "word" or "video" for a course; missing for others. */
  format?: string;
}

export interface Notice {
  title: string;
  /** The text of the notice, as HTML. */
  content: string;
  normalShow?: Flag;
  createTime?: string;
  updateTime?: string;
  likeCount?: NumberLike;
  hasLiked?: Flag;
}

/** Returns the lines that scroll at the top of the school page. */
export const getSchoolIndexApi = postWithoutArgs<{ trumpetList: ServerList<{ content: string }> }>(
  "/jtvd/m/school/school/index",
);

/** Returns a page of notices, or all of them if `page` is missing. */
export const getNotifyListApi = post<{ page?: number; pageSize?: number }, ServerList<SchoolCard>>(
  "/jtvd/m/school/schoolNotify/notifyList",
);
export const getNotifyDetail = post<{ id: NumberLike }, Notice>("/jtvd/m/school/schoolNotify/notifyDetail", {
  loading: true,
  loadingTitle: "获取中",
});

/** Returns an agreement that only the platform's main host has. */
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

/** Returns the names of the tags that notices can have, by the colour of the tags. */
export const getTagsListApi = postWithoutArgs<Record<string, ServerList<string>>>(
  "/jtvd/m/school/schoolNotify/getTagsList",
);

/**
 * Returns the ids of the notices that explain a phone's notification settings. `children` are the phone brands that a
 * notice is for; the notice under the key `all` is for all other brands.
 */
export const mobilePushSettingApi = getWithoutArgs<
  Record<string, { id: NumberLike; children: ServerList<string> }>
>("/jtvd/m/school/schoolNotify/mobilePushSetting");
