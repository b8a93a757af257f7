import { post, postWithoutArgs } from "../endpoint";
import type { Paging } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

/** A customer's review of the engineer's work. */
export interface Evaluation {
  type: NumberLike;
  customerName?: string;
  /** Name of the work that was done. */
  orderName?: string;
  /** One to five stars. */
  star?: NumberLike;
  content?: string;
  tags?: ServerList<string>;
  /** Addresses of the customer's photos. */
  pics?: ServerList<string>;
  createTime?: string;
}

export const getEvaluateCountsApi = postWithoutArgs<{
  evaluateCounts: ServerList<{ type: NumberLike; name: string; count: NumberLike }>;
}>("/tvd/appuser/getEvaluateCounts", { loading: true, loadingTitle: "获取中" });
export const getEvaluateRecordsApi = post<Paging & { type: NumberLike }, { records: ServerList<Evaluation> }>(
  "/tvd/appuser/getEvaluateRecords",
);
