import { post, postWithoutArgs } from "../endpoint";
import type { Paging } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

/** What an engineer has to pay for an order that went wrong. */
export interface Fine {
  /** Counts with the order's number. */
  deductId: NumberLike;
  tovadaOrderNo: string;
  /** 1: it has been taken from his money. */
  status: NumberLike;
  /** The withdrawal that has taken it, or is about to; 0 while there is none. */
  withdrawId?: NumberLike;

  // The detail has these; a list may leave them out.
  /** What he is fined for. */
  comment?: string;
  /** 0 once it has been lifted. */
  amount?: NumberLike;
  /** In the server's words: "申诉中" while an appeal is looked into. */
  appealStatus?: string;
  /** The last day on which he may appeal. */
  appealEndDate?: string;
}

type FineList = { deductOrderList?: ServerList<Fine> };

export const deductOrderList = post<Paging & { orderNo?: string; status?: NumberLike }, FineList>(
  "/jtvd/m/account/settlement/getDeductOrderList",
);

/** The fines that the next withdrawal will take. */
export const getToDeductOrderListApi = postWithoutArgs<{ toDeductOrderList?: ServerList<Fine> }>(
  "/jtvd/m/account/settlement/getToDeductOrderList",
);
export const getWithdrawDeductOrderList = post<{ withdrawId: NumberLike }, FineList>(
  "/jtvd/m/account/settlement/getWithdrawDeductOrderList",
);

/** What he has said against a fine, and what the platform answered; pictures and files are full addresses. */
export interface FineAppeal {
  appealTime?: string;
  appealComment?: string;
  appealPic?: ServerList<string>;
  appealFiles?: ServerList<string>;
  dealTime?: string;
  dealComment?: string;
  dealOperator?: string;
  reviewPics?: ServerList<string>;
}

export interface FineDetail extends Fine {
  /** Of what he is fined for. */
  commentPics?: ServerList<string>;
  /** Why he may not appeal. */
  cannotAppealReason?: string;
  /** The latest one. */
  appealDetail?: FineAppeal | null;
  appealTracks?: ServerList<FineAppeal>;
  withdrawDetail?: {
    withdrawId: NumberLike;
    createTime: string;
    amount?: NumberLike;
    paidAmount?: NumberLike;
    payTime?: string;
  } | null;
}

export const deductOrderDetail = post<{ orderNo: string; deductId: NumberLike }, FineDetail>(
  "/jtvd/m/account/settlement/getOrderDeductDetail",
);

/** Pictures and files go as their keys, joined by commas. */
export interface FineAppealBody {
  deductId: NumberLike;
  appealComment: string;
  appealPic: string;
  appealFiles: string;
}

export const appealComplainApi = post<FineAppealBody>("/jtvd/m/account/settlement/appealComplain", {
  loading: true,
  loadingTitle: "申诉中",
});
