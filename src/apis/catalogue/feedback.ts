import { post, postBare } from "../endpoint";
import type { Flag, JsonText, NameByCode } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

export const appReviewHintApi = postBare<{ appReviewHint: Flag }>("/tvd/appuser/appReviewHint");

/** "1" rates the app in the market, "2" writes feedback, "0" does neither. */
export const appReviewApi = post<{ type: "0" | "1" | "2" }>("/tvd/appuser/appReview");

/** `pics` are object keys. */
export const feedbackApi = post<{ type: NumberLike; content: string; pics: JsonText<string[]> }>(
  "/tvd/appuser/feedback",
  { loading: true, loadingTitle: "提交中" },
);

/** Hints that each engineer sees once. */
export const queryGuideHintListApi = postBare<ServerList<{ id: NumberLike; guideContext: string }>>(
  "/tvd/appuser/queryGuideHintList",
);
export const readGuideHintApi = post<{ id: NumberLike }>("/tvd/appuser/readGuideHint");

export const feedbackConfigApi = postBare<{ typeConfig: NameByCode }>("/tvd/appuser/feedbackConfig");
export const myFeedbackRecordsApi = post<
  { id: NumberLike; page: number; pageSize: number },
  { list: ServerList<ServerRecord> }
>("/tvd/appuser/myFeedbackRecords");
export const queryAreaServiceManagerApi = postBare<{ name?: string; mobile?: string; wechatCode?: string }>(
  "/tvd/appuser/queryAreaServiceManager",
);
