import { post, postBare } from "../endpoint";
import type { Paging } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

export interface Fine extends ServerRecord {
  orderNo: string;
}

export const deductOrderList = post<
  Paging & { orderNo?: string; status?: NumberLike },
  { deductOrderList: ServerList<Fine> }
>("/jtvd/m/account/settlement/getDeductOrderList");

/** The fines that the next withdrawal will take. */
export const getToDeductOrderListApi = postBare<{ toDeductOrderList: ServerList<Fine> }>(
  "/jtvd/m/account/settlement/getToDeductOrderList",
);
export const getWithdrawDeductOrderList = post<
  { withdrawId: NumberLike },
  { deductOrderList: ServerList<Fine> }
>("/jtvd/m/account/settlement/getWithdrawDeductOrderList");

export interface FineDetail extends Fine {
  withdrawDetail?: ServerRecord;
  appealStatus?: NumberLike;
  appealTracks?: ServerList<ServerRecord>;
}

export const deductOrderDetail = post<{ orderNo: string; deductId: NumberLike }, FineDetail>(
  "/jtvd/m/account/settlement/getOrderDeductDetail",
);

/** `appealPic` and `appealFiles` are joined by commas. */
export const appealComplainApi = post<{
  deductId: NumberLike;
  appealComment: string;
  appealPic: string;
  appealFiles: string;
}>("/jtvd/m/account/settlement/appealComplain", { loading: true, loadingTitle: "申诉中" });
