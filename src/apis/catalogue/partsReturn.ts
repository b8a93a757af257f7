import { post, postWithoutArgs } from "../endpoint";
import type { Flag, JsonText, Paging } from "../records/common";
import type { Order } from "../records/order";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

/** Returns the tabs for the old parts to send back. `partsLogisticsCountApi` returns `<tab key>Count` for each. */
export const partsLogisticsListConfigApi = postWithoutArgs<{
  tabConfig: ServerList<ServerRecord & { key: string; name?: string }>;
}>("/tvd/apporder/partsLogisticsListConfig", { needs: "tabConfig" });
export const partsLogisticsCountApi = postWithoutArgs<Record<string, NumberLike>>(
  "/tvd/apporder/partsLogisticsCount",
);
export const partsLogisticsListApi = post<Paging & { orderTypeLimit: string }, ServerList<Order>>(
  "/tvd/apporder/partsLogisticsList",
);

export interface PartsReturnConfig {
  partsReturnInfo: ServerList<PartToReturn>;
  /** The ways to send parts back, by key. */
  logisticsTypeMap: Record<string, string>;
  /** Names of the couriers, by code. */
  shipperList: Record<string, string>;
  alipayAccount?: string;
  bankAccount?: string;
  partsReturnRemark?: string;
}

export interface PartToReturn {
  productId: NumberLike;
  productName?: string;
  /** The required way to send the part back, or -1 if the engineer can choose. */
  payType: NumberLike;
  requirePartsPic?: Flag;
  requireSheetNoPic?: Flag;
  name?: string;
  mobile?: string;
  address?: string;
}

export const newGetReturnLogisticsConfigApi = post<{ orderNo: string }, PartsReturnConfig>(
  "/tvd/apporder/newGetReturnLogisticsConfig",
);

/** Submits how the parts are sent back. `returnInfos` has an entry for each part. */
export const newAddReturnLogisticsApi = post<{ orderNo: string; returnInfos: JsonText<ServerRecord[]> }>(
  "/tvd/apporder/newAddReturnLogistics",
  { loading: true, loadingTitle: "提交中" },
);
export const getReturnLogisticsConfigApi = post<ServerRecord>("/tvd/apporder/getReturnLogisticsConfig");
export const addReturnLogisticsApi = post<ServerRecord>("/tvd/apporder/addReturnLogistics", {
  loading: true,
  loadingTitle: "提交中",
});
