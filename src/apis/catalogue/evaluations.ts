import { post, postBare } from "../endpoint";
import type { Paging } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

export const getEvaluateCountsApi = postBare<{
  evaluateCounts: ServerList<{ type: NumberLike; name: string; count: NumberLike }>;
}>("/tvd/appuser/getEvaluateCounts", { loading: true, loadingTitle: "获取中" });
export const getEvaluateRecordsApi = post<
  Paging & { type: NumberLike },
  { records: ServerList<ServerRecord> }
>("/tvd/appuser/getEvaluateRecords");
