import { post, postWithoutArgs } from "../endpoint";
import type { JsonText, NameByCode, Paging } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export interface FeedbackBody {
  type: NumberLike;
  content: string;
  /** Object keys of the photos that the engineer has added. */
  pics: JsonText<string[]>;
}

/** A message from the engineer to the platform, with the answer. */
export interface FeedbackRecord {
  id: NumberLike;
  type: NumberLike;
  content: string;
  /** Addresses of the photos that the engineer has added. */
  pics?: ServerList<string>;
  createTime?: string;
  reply?: string;
  replyTime?: string;
}

export const feedbackApi = post<FeedbackBody>("/tvd/appuser/feedback", {
  loading: true,
  loadingTitle: "提交中",
});

export const feedbackConfigApi = postWithoutArgs<{ typeConfig: NameByCode }>("/tvd/appuser/feedbackConfig", {
  needs: "typeConfig",
});
/** Returns the engineer's messages to the platform, the newest first, or only the one with the given `id`. */
export const myFeedbackRecordsApi = post<Paging & { id: NumberLike }, { list: ServerList<FeedbackRecord> }>(
  "/tvd/appuser/myFeedbackRecords",
);
export const queryAreaServiceManagerApi = postWithoutArgs<{
  name?: string;
  mobile?: string;
  wechatCode?: string;
}>("/tvd/appuser/queryAreaServiceManager");
