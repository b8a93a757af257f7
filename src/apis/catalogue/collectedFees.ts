import { post } from "../endpoint";
import type { JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

/** Projects by category. */
export interface MarketplaceFees {
  config: Record<string, ServerList<{ name: string; price: NumberLike; unit: string }>>;
}

interface CollectedFees {
  orderNo: string;
  /** An empty list says that nothing was collected. */
  list: JsonText<ServerRecord[]>;
}

// What the customer of a Pinduoduo or Douyin order paid on the spot

export const getPddAdditionalFeesConfigApi = post<{ orderNo: string }, MarketplaceFees>(
  "/tvd/apporder/getPddAdditionalFeesConfig",
  { loading: true, loadingTitle: "查询结果中" },
);
export const submitAdditionalFeesApi = post<CollectedFees>("/tvd/apporder/submitAdditionalFees");
export const getDyAdditionalFeesConfigApi = post<{ orderNo: string }, MarketplaceFees>(
  "/tvd/apporder/getDyAdditionalFeesConfig",
  { loading: true, loadingTitle: "查询结果中" },
);
export const submitDyAdditionalFeesApi = post<CollectedFees>("/tvd/apporder/submitDyAdditionalFees");
