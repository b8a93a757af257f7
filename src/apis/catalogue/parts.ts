import { post } from "../endpoint";
import type { JsonText, NameByCode } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export interface PartsRequestBody {
  orderNo: string;
  partType: string;
  remark: string;
  /** Object keys of the photos that the engineer adds to the request. */
  pics: JsonText<string[]>;
  partSize?: string;
  /** Describes the part if its type is "other". */
  detail?: string;
}

export const applyParts = post<PartsRequestBody>("/tvd/apporder/applyParts");

export interface PartsRequest {
  /** 0 no request, 1 under review, 2 approved, 3 refused. */
  applyPartsStatus: NumberLike;
  /** The text that is shown for each status. */
  statusConfig?: NameByCode;
  partsDetail?: {
    /** Name of the part's type. */
    partType?: string;
    partSize?: string;
    detail?: string;
    remark?: string;
    /** Addresses of the photos that the engineer has added to the request. */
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
