import { post, postWithoutArgs } from "../endpoint";
import type { JsonText, NameByCode, Paging } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export interface FeedbackBody {
  type: NumberLike;
  content: string;
  /** Object keys. */
  pics: JsonText<string[]>;
}

/** What an engineer has written to the platform, and what it has answered. */
export interface FeedbackRecord {
  id: NumberLike;
  type: NumberLike;
  content: string;
  /** Addresses. */
  pics?: ServerList<string>;
  createTime?: string;
  reply?: string;
  replyTime?: string;
}

export const feedbackApi = post<FeedbackBody>("/tvd/appuser/feedback", {
  loading: true,
  loadingTitle: "提交中",
});

export const feedbackConfigApi = postWithoutArgs<{ typeConfig: NameByCode }>("/tvd/appuser/feedbackConfig");
/** Newest first; with an `id` only that one. */
export const myFeedbackRecordsApi = post<Paging & { id: NumberLike }, { list: ServerList<FeedbackRecord> }>(
  "/tvd/appuser/myFeedbackRecords",
);
export const queryAreaServiceManagerApi = postWithoutArgs<{
  name?: string;
  mobile?: string;
  wechatCode?: string;
}>("/tvd/appuser/queryAreaServiceManager");
