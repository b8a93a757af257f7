import { post, postWithoutArgs } from "../endpoint";
import type { Flag, JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

export interface OrderSettlement {
  orderNo: string;
  productName?: string;
  payout: NumberLike;
  fees: ServerList<{ name: string; amount: NumberLike }>;
  penalty?: NumberLike;
  penaltyReason?: string;
  finishTime?: string;
  settleTime?: string;
}

/** Returns what the engineer earned with an order, with each fee. */
export const orderSettlementDetail = post<{ orderNo: string }, OrderSettlement>(
  "/jtvd/m/account/settlement/getOrderSettlementDetail",
  { needs: true },
);

/** Returns the titles of the bill tabs by key, and the numbers of the withdrawal states by title. */
export const billCommonConfig = postWithoutArgs<{
  billTypeConfig: Record<string, string>;
  withdrawStatusConfig: Record<string, NumberLike>;
}>("/tvd/appbill/billCommonConfig", { needs: true });

/** The kind of account to which money is paid. */
export type PayoutWay = "alipay" | "personalBank" | "companyBank";

export interface PayoutAccount {
  way: PayoutWay;
  name?: string;
  account?: string;
}

export interface Bill extends ServerRecord {
  id: NumberLike;
  status: NumberLike;
  create_time: string;
  /** The month of the bill, such as "2024-05". */
  month?: string;
  /** Sum of the bill's orders. `payAmount` is the rest after deducting the fines (`penalty`). */
  amount?: NumberLike;
  penalty?: NumberLike;
  payAmount?: NumberLike;
  orderCount?: NumberLike;
  commission?: NumberLike;
  bill_type?: NumberLike;
  channel_id?: NumberLike;
  channel_code?: string;
  receipt?: { taxDeduction?: NumberLike } | null;
  trace?: JsonText<{ createTime: string; trace: string }[]>;
  payment_info?: JsonText<PayoutAccount>;
  /** Id of the bill's withdrawal. Missing until the bill has been withdrawn. */
  withdrawId?: NumberLike;
}

export const billList = post<{ billType: string }, ServerList<Bill>>("/tvd/appbill/billList", {
  loading: true,
  loadingTitle: "请求中",
});
export const billDetail = post<{ billId: NumberLike }, { billDetail: Bill; canBeWithdrawn: Flag }>(
  "/tvd/appbill/billDetail",
  { loading: true, loadingTitle: "请求中", needs: "billDetail" },
);

export interface BillOrder {
  payout?: NumberLike;
  /** 0 if there is no fine for the order. */
  hasPenalty?: Flag;
  customerName: string;
  serviceVendorId: NumberLike;
}

/** Returns the orders of a bill. The keys are order numbers. */
export const billOrderList = post<{ billId: NumberLike }, Record<string, BillOrder | null>>(
  "/tvd/appbill/billOrderList",
);
export const confirmBill = post<{ billId: NumberLike }>("/tvd/appbill/confirmBill", {
  loading: true,
  loadingTitle: "确认中",
});

/** Sends the bill to an e-mail address. */
export const getBill = post<{ billId: NumberLike; email: string }>("/tvd/appbill/getBill");

export interface BillAppealRow {
  orderNo: string;
  content: string;
  serviceVendorId: NumberLike;
}

export const appealBill = post<{ billId: NumberLike; appealList: JsonText<BillAppealRow[]> }>(
  "/tvd/appbill/appealBill",
);
export const getBillAppealDetail = post<
  { billId: NumberLike },
  ServerList<{ orderNo: string; time: string; content: string }>
>("/tvd/appbill/getBillAppealDetail");

/** Returns the earlier appeal against a bill, to fill in the form again. */
export const complainFeedback = post<{ billId: NumberLike }, ServerList<BillAppealRow>>(
  "/tvd/appbill/complainFeedback",
);

/** Withdraws a bill. Refuses with "未通过密码验证" until the withdrawal password has been entered. */
export const billWithdraw = post<{ billId: NumberLike; channelCode?: string; accountType: PayoutWay }>(
  "/tvd/appbill/billWithdraw",
  { movesMoney: true },
);

export interface BillPayment {
  amount: NumberLike;
  penalty?: NumberLike;
  payAmount: NumberLike;
  /** The engineer's accounts to which the bill can be paid. */
  accounts: ServerList<PayoutAccount>;
}

export const getApplyPaymentDetail = post<{ billId: NumberLike; channelCode?: string }, BillPayment>(
  "/tvd/appbill/getApplyPaymentDetail",
  { loading: true, loadingTitle: "加载中", needs: true },
);
export const getBillTrace = post<ServerRecord>("/tvd/appbill/getBillTrace");
