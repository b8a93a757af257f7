import { post, postBare } from "../endpoint";
import type { Flag, JsonText, NameByCode } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

// Feedback after a repair

export interface RepairInfo {
  /** The feedback as it was sent last. */
  repairInfo?: Partial<RepairFeedbackBody>;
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

export interface GongniuPhenomenon {
  id: NumberLike;
  code: string;
  name: string;
  typeId: NumberLike;
  type: string;
  /** The wording of this very fault. */
  description: string;
}

type GongniuChoice = { id: NumberLike; name: string };

export interface GongniuProduct {
  id: NumberLike;
  productName: string;
  phenomenon: ServerList<GongniuPhenomenon>;
  action: ServerList<GongniuChoice>;
  part: ServerList<GongniuChoice>;
}

export const getGongniuRepairConfigApi = post<
  { orderNo: string },
  { canEdit: NumberLike; list: ServerList<GongniuProduct> }
>("/tvd/apporder/getGongniuRepairConfig", { loading: true });

/** What was wrong with one product, and what was done about it. */
export interface GongniuRepair {
  phenomenonId: NumberLike;
  phenomenonCode: string;
  /** The same text as `description`. */
  phenomenonName: string;
  phenomenonTypeId: NumberLike;
  phenomenonTypeName: string;
  description: string;
  action1Id?: NumberLike;
  action1Name?: string;
  part1Id?: NumberLike;
  part1Name?: string;
}

/** By product id; an empty one may come as a list. */
export type GongniuReport = Record<string, GongniuRepair>;

export const getGongniuRepairInfoApi = post<{ orderNo: string }, GongniuReport | never[] | null>(
  "/tvd/apporder/getGongniuRepairInfo",
);
export const saveGongniuRepairInfoApi = post<{ orderNo: string; repairInfo: JsonText<GongniuReport> }>(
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

/** What was recorded of one lock. */
export interface YsLockRecord {
  sn: string;
  lockCanInstall: NumberLike;
  cannotInstallPart?: ServerList<YsLockPart>;
  isYsLock?: NumberLike;
  /** `lockSn` is "other_brand" where the lock body has no serial number of the brand. */
  lockSnInfo?: { lockSn?: string; lockSkuNo?: string; lockSkuName?: string } | null;
}

export type YsLockPart = "panel" | "lock";

export const getYsSnInfoApi = post<{ orderNo: string }, ServerList<YsLockRecord>>(
  "/tvd/apporder/getYsSnInfo",
  { loading: true, loadingTitle: "查询中" },
);

/** One lock as it is reported. `partsInfo` is there where panel and lock body were shipped apart. */
export interface YsLockReport {
  panelSn: string;
  lockCanInstall: number;
  partsInfo?: { cannotInstallPart?: YsLockPart; sn?: string; skuNo?: string; skuName?: string }[];
}

export const ysAddSnInfoApi = post<{ orderNo: string; snInfo: JsonText<YsLockReport[]> }>(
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

/** One thing that can be repaired; `type` 1 is a lock body, 2 a panel. */
export interface YsRepairItem {
  no: string;
  type: NumberLike;
  name?: string;
  title?: string;
}

export interface YsRepairTarget {
  no: string;
  repairItems: ServerList<YsRepairItem>;
}

export const getRepairTargetItemsApi = post<{ targetName: string }, YsRepairTarget>(
  "/tvd/apporder/getRepairTargetItems",
  { loading: true, loadingTitle: "获取维修项中" },
);

/** A reason for a repair, or a way of it. */
export interface YsRepairChoice {
  type: NumberLike;
  title?: string;
  name?: string;
}

export interface YsRepairOption {
  reasonType: NumberLike;
  reasonList?: {
    list?: ServerList<YsRepairChoice>;
    /** The ways; for some reason types they stand in a `list` of their own. */
    repairProgramList?: { list: ServerList<YsRepairChoice> } | ServerList<YsRepairChoice>;
  };
}

export interface YsRepairOptions {
  optionsList: ServerList<YsRepairOption>;
  /** Where the new parts are, by the key that is reported. */
  needReplacementConfig: NameByCode | { key: NumberLike; name: string }[] | null;
  /** Where the report's pictures are stored. */
  ossFolderName: string;
}

export const getRepairOptionsApi = post<{ orderNo: string }, YsRepairOptions>(
  "/tvd/apporder/getRepairOptions",
  { loading: true, loadingTitle: "获取配置中" },
);

/** A lock body or panel as it is reported; one of another brand has nothing but an empty `sn`. */
export interface YsReportedPart {
  sn?: string;
  skuNo?: string;
  skuName?: string;
}

export interface YsReportedParts {
  oldLock?: YsReportedPart;
  newLock?: YsReportedPart;
  newPanel?: YsReportedPart;
}

/** A report as it is stored. */
export interface YsRepairReport {
  report_no: string;
  sn?: string;
  sku_no?: string;
  name?: string;
  valid_warranty?: NumberLike | null;
  valid_exchange?: NumberLike | null;
  is_free_check_sn?: NumberLike | null;
  delivery_time?: string;
  skuIsLimited?: Flag;
  sendByPart?: NumberLike;
  needReplacement?: NumberLike;
  /** 2: `voucher_content` is the address of a picture. */
  voucher_type?: NumberLike;
  voucher_content?: string;
  real_buy_date?: string;
  reason_type?: NumberLike;
  specific_reason_items?: ServerList<{ type: NumberLike; content?: string }>;
  program_type?: NumberLike;
  target_no?: string;
  target_name?: string;
  repair_items?: ServerList<{ no: string }>;
  /** Full address. */
  qr_code?: string;
  lockBodyInfo?: YsReportedParts | null;
}

/** Nothing while there is no report. */
export const getRepairReportDetailApi = post<{ orderNo: string }, YsRepairReport | null>(
  "/tvd/apporder/getRepairReportDetail",
);

export interface YsRepairReportBody {
  orderNo: string;
  reasonType: NumberLike;
  serialNo: string;
  /** Empty for a new report. */
  reportNo: string;
  needReplacement: NumberLike;
  targetNo: string;
  targetName: string;
  /** May be empty. */
  lockBodyInfo: JsonText<YsReportedParts>;
  /** The way of repair. */
  programType: string;
  /** May be empty. */
  repairItems: JsonText<{ no: string }[]>;
  specificReasonItems?: JsonText<{ type: NumberLike; content: string }[]>;
  /** Object key of the proof of purchase. */
  voucherContent: string;
  realBuyDate: string;
  /** Object key of the picture of a serial number that could not be read. */
  qrCode?: string;
}

export const addOrEditRepairReportApi = post<YsRepairReportBody>("/tvd/apporder/addOrEditRepairReport", {
  loading: true,
  loadingTitle: "提交中",
});
