import { post } from "../endpoint";
import type { Flag, JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

export interface YsProduct {
  sn: string;
  skuNo: string;
  name: string;
  /** 1: panel and lock body were shipped separately; 2: the lock was shipped assembled. */
  sendByPart: NumberLike;
  skuIsLimited?: Flag;
  isFreeCheckSn?: Flag;
  validExchange?: Flag;
  validWarranty?: Flag;
  deliveryTime?: string;
}

/** The device that a serial number belongs to. `newWhole` is the panel of a lock that is being installed. */
export type YsSnType = "newWhole" | "newLock" | "oldLock" | "newPanel" | "oldPanel";

export const ysCheckSnApi = post<{ orderNo: string; sn: string; type: YsSnType }, YsProduct>(
  "/tvd/apporder/ysCheckSn",
  { loading: true, loadingTitle: "查询sn码中" },
);
export const ysRepairCheckSnApi = post<ServerRecord>("/tvd/apporder/ysRepairCheckSn", {
  loading: true,
  loadingTitle: "查询sn码中",
});
export const getOrderLockCountApi = post<{ orderNo: string }, { lockCount: NumberLike }>(
  "/tvd/apporder/getOrderLockCount",
  { loading: true, loadingTitle: "查询中" },
);

/** What the engineer has recorded about a lock. */
export interface YsLockRecord {
  sn: string;
  lockCanInstall: NumberLike;
  cannotInstallPart?: ServerList<YsLockPart>;
  isYsLock?: Flag;
  /** The lock body. `lockSn` is "other_brand" if it is from another brand. */
  lockSnInfo?: { lockSn?: string; lockSkuNo?: string; lockSkuName?: string } | null;
}

export type YsLockPart = "panel" | "lock";

export const getYsSnInfoApi = post<{ orderNo: string }, ServerList<YsLockRecord>>(
  "/tvd/apporder/getYsSnInfo",
  { loading: true, loadingTitle: "查询中" },
);

/** The report on a lock. It has `partsInfo` if panel and lock body were shipped separately. */
export interface YsLockReport {
  panelSn: string;
  lockCanInstall: number;
  partsInfo?: { cannotInstallPart?: YsLockPart; sn?: string; skuNo?: string; skuName?: string }[];
}

export const ysAddSnInfoApi = post<{ orderNo: string; snInfo: JsonText<YsLockReport[]> }>(
  "/tvd/apporder/ysAddSnInfo",
  { loading: true, loadingTitle: "确认中" },
);

/** Returns the lock bodies that fit a panel. */
export const ysPartsListApi = post<{ skuNo: string }, ServerList<{ skuNo: string; skuName: string }>>(
  "/tvd/apporder/ysPartsList",
  { loading: true, loadingTitle: "查询配件中" },
);
export const ysGetOrderDeliveryApi = post<ServerRecord>("/tvd/apporder/ysGetOrderDelivery");
