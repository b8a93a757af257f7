import { post } from "../endpoint";
import type { JsonText, NameByCode } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export interface PartsRequestBody {
  orderNo: string;
  partType: string;
  remark: string;
  /** Object keys. */
  pics: JsonText<string[]>;
  partSize?: string;
  /** For the type "other". */
  detail?: string;
}

export const applyParts = post<PartsRequestBody>("/tvd/apporder/applyParts");

export interface PartsRequest {
  /** "0": none was made; 1 waits, 2 is agreed to, 3 is refused. */
  applyPartsStatus: NumberLike;
  /** What each status means for the engineer. */
  statusConfig?: NameByCode;
  partsDetail?: {
    /** Name of the type. */
    partType?: string;
    partSize?: string;
    detail?: string;
    remark?: string;
    /** Addresses. */
    pics?: ServerList<string>;
    createTime?: string;
  };
  applyDealDetail?: { dealTime?: string; remark?: string };
  contactInfo?: string;
}

export const orderApplyPartsDetail = post<{ orderNo: string }, PartsRequest>(
  "/tvd/apporder/orderApplyPartsDetail",
);
export const updateKuaidiTraceApi = post<{ orderNo: string }, { logisticsInfo?: ServerList<string> }>(
  "/tvd/apporder/updateKuaidiTrace",
  { loading: true, loadingTitle: "更新物流信息中" },
);

export const queryReshipPartsDetailApi = post<
  { orderNo: string },
  {
    logisticsNo?: string;
    detail?: ServerList<{ name: string; count: NumberLike; pic?: string }>;
    createTime?: string;
  }
>("/tvd/apporder/queryReshipPartsDetail");
