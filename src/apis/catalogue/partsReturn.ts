import { post, postWithoutArgs } from "../endpoint";
import type { Flag, JsonText, Paging } from "../records/common";
import type { Order } from "../records/order";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

/** The lists of old parts to send back, with one `<tab key>Count` for each tab. */
export const partsLogisticsListConfigApi = postWithoutArgs<{
  tabConfig: ServerList<ServerRecord & { key: string; name?: string }>;
}>("/tvd/apporder/partsLogisticsListConfig");
export const partsLogisticsCountApi = postWithoutArgs<Record<string, NumberLike>>(
  "/tvd/apporder/partsLogisticsCount",
);
export const partsLogisticsListApi = post<Paging & { orderTypeLimit: string }, ServerList<Order>>(
  "/tvd/apporder/partsLogisticsList",
);

export interface PartsReturnConfig {
  partsReturnInfo: ServerList<PartToReturn>;
  /** Ways of sending, by key. */
  logisticsTypeMap: Record<string, string>;
  /** Couriers, by code. */
  shipperList: Record<string, string>;
  alipayAccount?: string;
  bankAccount?: string;
  partsReturnRemark?: string;
}

export interface PartToReturn {
  productId: NumberLike;
  productName?: string;
  /** The way of sending that is prescribed, or -1. */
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

/** One entry for each part. */
export const newAddReturnLogisticsApi = post<{ orderNo: string; returnInfos: JsonText<ServerRecord[]> }>(
  "/tvd/apporder/newAddReturnLogistics",
  { loading: true, loadingTitle: "提交中" },
);
export const getReturnLogisticsConfigApi = post<ServerRecord>("/tvd/apporder/getReturnLogisticsConfig");
export const addReturnLogisticsApi = post<ServerRecord>("/tvd/apporder/addReturnLogistics", {
  loading: true,
  loadingTitle: "提交中",
});
