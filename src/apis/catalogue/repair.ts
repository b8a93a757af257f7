import { post, postBare } from "../endpoint";
import type { Flag, JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

// Feedback after a repair

export interface RepairInfo {
  repairInfo?: { repairVideo?: string };
  isInstallReasons?: Record<string, { name: string; subReasons?: ServerList<{ name: string }> }>;
  category?: NumberLike;
  subOrderType?: NumberLike;
  isHttOrder?: Flag;
  httErrAssemblyId?: NumberLike;
  httCheckRepairResultList?: Record<string, string>;
  isYunmiOrder?: Flag;
  yunmiFinishResultArr?: ServerList<string>;
}

export const getRepairInfoApi = post<{ orderNo: string }, RepairInfo>("/tvd/apporder/getRepairInfo", {
  loading: true,
  loadingTitle: "获取中",
});

export interface RepairFeedbackBody {
  orderNo: string;
  textFeedback: string;
  subOrderType?: NumberLike;
  reason?: string;
  subReason?: string;
  repairVideo?: string;
  /** What some brands ask for besides. */
  httRepairExtraInfo?: string;
  httRepairProgram?: string;
  httCheckRepairResult?: string;
  yunmiRepairExtraInfo?: string;
}

export const repairFeedbackApi = post<RepairFeedbackBody>("/tvd/apporder/repairFeedback", {
  loading: true,
  loadingTitle: "提交反馈中",
});

// Gongniu repair reports

export interface GongniuProduct extends ServerRecord {
  id: NumberLike;
  productName: string;
}

export const getGongniuRepairConfigApi = post<
  { orderNo: string },
  { canEdit: NumberLike; list: ServerList<GongniuProduct> }
>("/tvd/apporder/getGongniuRepairConfig", { loading: true });

/** By product id. */
export const getGongniuRepairInfoApi = post<{ orderNo: string }, ServerRecord>(
  "/tvd/apporder/getGongniuRepairInfo",
);
export const saveGongniuRepairInfoApi = post<{ orderNo: string; repairInfo: JsonText<ServerRecord> }>(
  "/tvd/apporder/saveGongniuRepairInfo",
  { loading: true, loadingTitle: "提交中" },
);

// Ys locks: serial numbers

export interface YsProduct {
  sn: string;
  skuNo: string;
  name: string;
  /** 1: the parts were shipped apart, 2: a whole unit. */
  sendByPart: NumberLike;
  skuIsLimited?: Flag;
  isFreeCheckSn?: Flag;
  validExchange?: Flag;
  validWarranty?: Flag;
  deliveryTime?: string;
}

/** `newWhole` is the panel of a lock that is being installed. */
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

export interface YsLockRecord {
  sn: string;
  lockCanInstall: Flag;
  cannotInstallPart?: string;
  isYsLock?: Flag;
  lockSnInfo?: { lockSn?: string; lockSkuNo?: string; lockSkuName?: string };
}

export const getYsSnInfoApi = post<{ orderNo: string }, ServerList<YsLockRecord>>(
  "/tvd/apporder/getYsSnInfo",
  { loading: true, loadingTitle: "查询中" },
);

/** One entry for each lock. */
export const ysAddSnInfoApi = post<{ orderNo: string; snInfo: JsonText<ServerRecord[]> }>(
  "/tvd/apporder/ysAddSnInfo",
  { loading: true, loadingTitle: "确认中" },
);

/** The lock bodies that fit a panel. */
export const ysPartsListApi = post<{ skuNo: string }, ServerList<{ skuNo: string; skuName: string }>>(
  "/tvd/apporder/ysPartsList",
  { loading: true, loadingTitle: "查询配件中" },
);
export const ysGetOrderDeliveryApi = post<ServerRecord>("/tvd/apporder/ysGetOrderDelivery");

// Ys locks: repair reports

export const getTargetItemsApi = postBare<ServerList<{ no: string; name: string }>>(
  "/tvd/apporder/getTargetItems",
);

export interface YsRepairTarget extends ServerRecord {
  no: string;
  /** `type` 1 is a lock body, 2 a panel. */
  repairItems: ServerList<ServerRecord & { no: string; type: NumberLike }>;
}

export const getRepairTargetItemsApi = post<{ targetName: string }, YsRepairTarget>(
  "/tvd/apporder/getRepairTargetItems",
  { loading: true, loadingTitle: "获取维修项中" },
);

export interface YsRepairOptions {
  optionsList: ServerList<{ reasonType: NumberLike; reasonList: ServerRecord }>;
  needReplacementConfig: ServerRecord;
  /** Where the report's pictures are stored. */
  ossFolderName: string;
}

export const getRepairOptionsApi = post<{ orderNo: string }, YsRepairOptions>(
  "/tvd/apporder/getRepairOptions",
  { loading: true, loadingTitle: "获取配置中" },
);
export const getRepairReportDetailApi = post<{ orderNo: string }>("/tvd/apporder/getRepairReportDetail");

export interface YsRepairReportBody {
  orderNo: string;
  reasonType: NumberLike;
  serialNo: string;
  reportNo: string;
  needReplacement: NumberLike;
  targetNo: string;
  targetName: string;
  /** May be empty. */
  lockBodyInfo: JsonText<ServerRecord>;
  /** The way of repair. */
  programType: JsonText<ServerRecord>;
  repairItems: JsonText<ServerRecord[]>;
  specificReasonItems: JsonText<ServerRecord[]>;
  /** Object key of the proof of purchase. */
  voucherContent: string;
  realBuyDate: string;
  qrCode?: string;
}

export const addOrEditRepairReportApi = post<YsRepairReportBody>("/tvd/apporder/addOrEditRepairReport", {
  loading: true,
  loadingTitle: "提交中",
});
