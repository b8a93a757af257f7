import { post, postWithoutArgs } from "../endpoint";
import type { Paging } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

/** A fine for an order. */
export interface Fine {
  /** Id of the fine. Requests need the order number, too. */
  deductId: NumberLike;
  tovadaOrderNo: string;
  /** 1 if the fine has been deducted. */
  status: NumberLike;
  /** Id of the withdrawal from which the fine has been or will be deducted; 0 if there is none yet. */
  withdrawId?: NumberLike;

  // The servers may leave out the following fields in lists.
  /** The reason for the fine. */
  comment?: string;
  /** 0 if the fine has been cancelled. */
  amount?: NumberLike;
  /** State of the appeal as text: "申诉中" while it is being reviewed. */
  appealStatus?: string;
  /** The last day on which the engineer can appeal. */
  appealEndDate?: string;
  /** Why the engineer cannot appeal. */
  cannotAppealReason?: string;
}

type FineList = { deductOrderList?: ServerList<Fine> };

export const deductOrderList = post<Paging & { orderNo?: string; status?: NumberLike }, FineList>(
  "/jtvd/m/account/settlement/getDeductOrderList",
);

/** Returns the fines that will be deducted from the next withdrawal. */
export const getToDeductOrderListApi = postWithoutArgs<{ toDeductOrderList?: ServerList<Fine> }>(
  "/jtvd/m/account/settlement/getToDeductOrderList",
);
export const getWithdrawDeductOrderList = post<{ withdrawId: NumberLike }, FineList>(
  "/jtvd/m/account/settlement/getWithdrawDeductOrderList",
);

/** An appeal against a fine, with the platform's answer. Pictures and files are full addresses. */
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
  /** Pictures that show the reason for the fine. */
  commentPics?: ServerList<string>;
  /** The latest appeal. */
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
  { needs: true },
);

/** An appeal to submit. Pictures and files are object keys, joined by commas. */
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
