import { post } from "../endpoint";
import type { JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

/** The services for which the customer can be charged, by category. */
export interface MarketplaceFees {
  config: Record<string, ServerList<{ name: string; price: NumberLike; unit: string }>>;
}

interface CollectedFees {
  orderNo: string;
  /** The fees that the customer has paid; an empty list if there are none. */
  list: JsonText<ServerRecord[]>;
}

// Fees that customers of Pinduoduo and Douyin orders paid during the visit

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
