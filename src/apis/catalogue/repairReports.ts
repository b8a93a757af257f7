import { post, postWithoutArgs } from "../endpoint";
import type { Flag, JsonText, NameByCode } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

/** Returns whether the customer has to pay a call-out fee for the repair. */
export const getNeedForDoorFeeApi = post<{ orderNo: string }, { need: Flag }>(
  "/tvd/apporder/getNeedForDoorFee",
  { loading: true, loadingTitle: "请求中" },
);

export const getTargetItemsApi = postWithoutArgs<ServerList<{ no: string; name: string }>>(
  "/tvd/apporder/getTargetItems",
);

/** A part that can be repaired: `type` 1 is a lock body, 2 a panel. */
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

/** A reason for a repair, or a way to repair the product. */
export interface YsRepairChoice {
  type: NumberLike;
  title?: string;
  name?: string;
}

export interface YsRepairOption {
  reasonType: NumberLike;
  reasonList?: {
    list?: ServerList<YsRepairChoice>;
    /** The ways to repair the product. For some reason types, they are in `list`. */
    repairProgramList?: { list: ServerList<YsRepairChoice> } | ServerList<YsRepairChoice>;
  };
}

export interface YsRepairOptions {
  optionsList: ServerList<YsRepairOption>;
  /** The places where the new parts can be, by the key to report. */
  needReplacementConfig: NameByCode | { key: NumberLike; name: string }[] | null;
  /** Folder for the pictures of the report. */
  ossFolderName: string;
}

export const getRepairOptionsApi = post<{ orderNo: string }, YsRepairOptions>(
  "/tvd/apporder/getRepairOptions",
  { loading: true, loadingTitle: "获取配置中" },
);

/** A lock body or panel in a report. For other brands, there is only an empty `sn`. */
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

/** A repair report on the servers. */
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
  /** 2 if `voucher_content` is the address of a picture. */
  voucher_type?: NumberLike;
  voucher_content?: string;
  real_buy_date?: string;
  reason_type?: NumberLike;
  specific_reason_items?: ServerList<{ type: NumberLike; content?: string }>;
  program_type?: NumberLike;
  target_no?: string;
  target_name?: string;
  repair_items?: ServerList<{ no: string }>;
  /** Address of the picture of a serial number that could not be read. */
  qr_code?: string;
  lockBodyInfo?: YsReportedParts | null;
}

/** Returns the repair report of an order; null if there is none yet. */
export const getRepairReportDetailApi = post<{ orderNo: string }, YsRepairReport | null>(
  "/tvd/apporder/getRepairReportDetail",
);

export interface YsRepairReportBody {
  orderNo: string;
  reasonType: NumberLike;
  serialNo: string;
  /** Number of the report to change; empty for a new one. */
  reportNo: string;
  needReplacement: NumberLike;
  targetNo: string;
  targetName: string;
  /** The replaced and new lock parts; may be empty. */
  lockBodyInfo: JsonText<YsReportedParts>;
  /** Key of the way in which the product was repaired. */
  programType: string;
  /** The repaired parts; may be empty. */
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
