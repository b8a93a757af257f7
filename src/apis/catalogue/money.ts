import { get, getBare, post, postBare } from "../endpoint";
import type { Flag, JsonText, Paging } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

// Wallet and income

/** Amounts in yuan. */
export interface Wallet {
  totalBalance: NumberLike;
  enableBalance: NumberLike;
  frozenBalance: NumberLike;
  /** Fines still to pay. */
  toDeductAmount: NumberLike;
  depositCacheAmount: NumberLike;
  hideWallet: Flag;
  payAccountWithOne?: Flag;
  alipayAndBankBothExist?: Flag;
}

export const myAccount = postBare<Wallet>("/jtvd/m/account/settlement/myWallet");
export const myWalletDetailApi = postBare<{ toReturnOverSevenDayFlag: Flag; vipCardNotifyFlag: Flag }>(
  "/tvd/appbill/myWalletDetail",
);
export const changeWalletVisibilityApi = post<{ hideWallet: 0 | 1 }>(
  "/jtvd/m/account/settlement/changeWalletVisibility",
);
export const myBalanceInfo = postBare<Pick<Wallet, "totalBalance" | "enableBalance" | "frozenBalance">>(
  "/tvd/appbill/myBalanceInfo",
);

/** Money that came into the wallet (above 0) or left it (below). */
export interface BalanceRecord {
  amount: NumberLike;
  name?: string;
  orderNo?: string;
  createTime?: string;
  status?: string;
}

/** The months with income; each goes back as `date`. */
export const incomeMonthApi = postBare<{ month: ServerList<string>; hasWithdrawMoney: NumberLike }>(
  "/tvd/appbill/incomeMonth",
  { loading: true, loadingTitle: "获取中" },
);
export const incomeDetailApi = post<{ date: string }, { detail: ServerList<BalanceRecord> }>(
  "/tvd/appbill/incomeDetail",
);

export interface BalanceRecords {
  list: ServerList<BalanceRecord>;
  totalIn: NumberLike;
  totalOut: NumberLike;
}

/** `type`: "0" all, "1" income, "2" expense. */
export const balanceInOutRecordsApi = post<Paging & { month: string; type: NumberLike }, BalanceRecords>(
  "/tvd/appbill/balanceInOutRecords",
);

/** Numbers of the orders that are not paid yet, and of those that are. */
export const settlementHistory = post<void, { notPaid: ServerList<string>; hasPaid: ServerList<string> }>(
  "/tvd/appbill/settlementHistory",
  { loading: true, loadingTitle: "请求中" },
);

export interface SettledOrder {
  orderNo: string;
  productName?: string;
  payout?: NumberLike;
  settleTime?: string;
}

export interface SettledOrders {
  orderList: ServerList<SettledOrder>;
  pages: NumberLike;
  totalAmount: NumberLike;
}

export const settlmentOrderlist = post<Paging & { startMonth: string; endMonth: string }, SettledOrders>(
  "/jtvd/m/account/settlement/getSettlementOrderList",
  { loading: true, loadingTitle: "请求中" },
);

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

/** What an order paid, fee by fee. */
export const orderSettlementDetail = post<{ orderNo: string }, OrderSettlement>(
  "/jtvd/m/account/settlement/getOrderSettlementDetail",
);

/** What is put aside for the deposit, and what is still missing. */
export const getDepositCacheInfoApi = postBare<{
  depositCacheAmount: NumberLike;
  needCacheAmount: NumberLike;
}>("/jtvd/m/account/settlement/getDepositCacheInfo");

// Withdrawal

/** `nonPswd`: no password was set. `pwdVerified` 0: it has to be entered again. */
export const checkBeforeWithdraw = postBare<{ nonPswd?: Flag; pwdVerified: NumberLike }>(
  "/tvd/appbill/checkBeforeWithdraw",
);

/** Opens the payout accounts for a while. */
export const checkWithdrawPwd = post<{ pwd: string }>("/tvd/appbill/checkWithdrawPwd", {
  loading: true,
  loadingTitle: "验证中",
  showFailToast: false,
});
export const setWithdrawPwd = post<{ newPswd: string; confirmPswd: string }>("/tvd/appbill/setWithdrawPwd");

/** Refuses with "未通过密码验证" until the withdrawal password was entered. */
export const getBindAccountInfoApi = getBare<Record<string, Flag>>(
  "/jtvd/m/account/settlement/getBindAccountInfo",
);

export type PayoutMethod = "alipayAccount" | "personalAccount";

export interface WithdrawInfo {
  withdrawMethod: ServerList<PayoutMethod>;
  canWithdrawAmount: NumberLike;
  toDeductAmount: NumberLike;
  serviceFee: NumberLike;
  hasWithdrawPwd: Flag;
  alipayReady: Flag;
  personalReady: Flag;
  aliAccountSameName?: Flag;
  bankAccountSameName?: Flag;
  /** "1": agreed to the transfer agreement. */
  yunpayAgree: NumberLike;
}

/** Refuses with "无法发起提现" in its message when nothing may be withdrawn. */
export const getBalanceWithdrawInfoNewApi = post<void, WithdrawInfo>(
  "/tvd/appbill/getBalanceWithdrawInfoNew",
  { loading: true, loadingTitle: "加载中" },
);
export const getBalanceWithdrawInfo = post<ServerRecord>("/tvd/appbill/getBalanceWithdrawInfo", {
  loading: true,
  loadingTitle: "加载中",
});

/** Agrees to the transfer agreement. */
export const yunpayAgree = post("/tvd/appbill/yunpayAgree");

/** `toDeductAmount` as the engineer was shown it. */
export const balanceWithdraw = post<{
  applyAmtYuan: NumberLike;
  accountType: PayoutMethod;
  toDeductAmount: NumberLike;
}>("/tvd/appbill/balanceWithdraw", { loading: true, loadingTitle: "提交申请中" });

export interface Withdrawal extends ServerRecord {
  withdrawId: NumberLike;
  type: NumberLike;
  merchant: string;
  create_time: string;
  /** Leaves the wallet; the fines are taken from it, and the rest is paid. */
  amount?: NumberLike;
  deductAmount?: NumberLike;
  payAmount?: NumberLike;
  failReason?: string;
}

export const withdrawHistory = post<{ status: NumberLike }, { withdrawList: ServerList<Withdrawal> }>(
  "/jtvd/m/account/settlement/getWithdrawList",
  { loading: true, loadingTitle: "获取中" },
);

export interface WithdrawalDetail extends Withdrawal {
  /** One of `withdrawStatusConfig`. */
  status: NumberLike;
  account?: string;
  payTime?: string;
  /** The bill that was withdrawn. */
  billId?: NumberLike;
}

export const withdrawDetails = post<{ withdrawId: NumberLike }, WithdrawalDetail>(
  "/jtvd/m/account/settlement/getWithdrawDetail",
  { loading: true, loadingTitle: "请求中" },
);

/** `taxPoint` in percent, the amounts in yuan. */
export const withdrawDetail = post<
  { id: NumberLike; vendorId: NumberLike; serviceVendorId: NumberLike },
  { taxPoint: NumberLike; taxAmount: NumberLike; payAmount: NumberLike }
>("/tvd/appbill/withdrawDetail");

// Fines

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

// Monthly bills

/** Keys to titles of the bills' tabs, titles to numbers of the withdrawals' states. */
export const billCommonConfig = postBare<{
  billTypeConfig: Record<string, string>;
  withdrawStatusConfig: Record<string, NumberLike>;
}>("/tvd/appbill/billCommonConfig");

/** The kind of account that the money goes to. */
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
  /** "2024-05" */
  month?: string;
  /** What its orders pay; the fines are taken from it, and the rest is paid. */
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
  /** Set once it is withdrawn. */
  withdrawId?: NumberLike;
}

export const billList = post<{ billType: string }, ServerList<Bill>>("/tvd/appbill/billList", {
  loading: true,
  loadingTitle: "请求中",
});
export const billDetail = post<{ billId: NumberLike }, { billDetail: Bill; canBeWithdrawn: Flag }>(
  "/tvd/appbill/billDetail",
  { loading: true, loadingTitle: "请求中" },
);

export interface BillOrder {
  payout?: NumberLike;
  /** 0: no fine. */
  hasPenalty?: NumberLike;
  customerName: string;
  serviceVendorId: NumberLike;
}

/** By order number. */
export const billOrderList = post<{ billId: NumberLike }, Record<string, BillOrder>>(
  "/tvd/appbill/billOrderList",
);
export const confirmBill = post<{ billId: NumberLike }>("/tvd/appbill/confirmBill", {
  loading: true,
  loadingTitle: "确认中",
});

/** Sends the bill by e-mail. */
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

/** What was appealed before, to fill the form again. */
export const complainFeedback = post<{ billId: NumberLike }, ServerList<BillAppealRow>>(
  "/tvd/appbill/complainFeedback",
);

/** Refuses with "未通过密码验证" until the withdrawal password was entered. */
export const billWithdraw = post<{ billId: NumberLike; channelCode?: string; accountType: PayoutWay }>(
  "/tvd/appbill/billWithdraw",
);

export interface BillPayment {
  amount: NumberLike;
  penalty?: NumberLike;
  payAmount: NumberLike;
  /** His accounts that the money can go to. */
  accounts: ServerList<PayoutAccount>;
}

export const getApplyPaymentDetail = post<{ billId: NumberLike; channelCode?: string }, BillPayment>(
  "/tvd/appbill/getApplyPaymentDetail",
  { loading: true, loadingTitle: "加载中" },
);
export const getBillTrace = post<ServerRecord>("/tvd/appbill/getBillTrace");

// Invoices

export interface InvoiceParty {
  company: string;
  companyId: string;
  registerAddr: string;
  contactTel: string;
  account: string;
  bankAccount: string;
  receiver: string;
  deliveryAddr: string;
}

/** Whom to write the invoice to; `baseTaxRatio` in percent. */
export const receiptInfo = post<
  { billId?: NumberLike; channelCode?: string },
  { invoiceInfo: InvoiceParty; baseTaxRatio: NumberLike }
>("/tvd/appbill/receiptInfo");

/** An invoice as the servers have read it from a picture. */
export interface ReadInvoice {
  invoiceNo?: string;
  invoiceDate?: string;
  /** Who it is made out to. */
  company?: string;
  amount?: NumberLike;
}

/** Starts to read the pictures; `object` holds their object keys. */
export const precheckInvoice = post<{ billId?: NumberLike; object: JsonText<string[]> }, { token: string }>(
  "/tvd/appbill/precheckInvoice",
  { loading: true, loadingTitle: "发票识别中" },
);

/** To be asked again while `continue` is set. */
export const pollServiceBillInvoiceApi = post<
  { token: string },
  { continue: Flag; uploadToken?: string; invoiceInfo?: ServerList<ReadInvoice> }
>("/tvd/appbill/pollServiceBillInvoice");

export interface InvoiceBody {
  uploadToken: string;
  /** The courier. */
  express: string;
  trackNo: string;
  /** Object keys. */
  object: JsonText<string[]>;
}

export const uploadReceipt = post<InvoiceBody & { billId: NumberLike }>("/tvd/appbill/uploadReceipt");
export const withdrawUploadReceipt = post<InvoiceBody>("/tvd/appbill/withdrawUploadReceipt");

/** The invoice that was handed in before. */
export const getUploadReceiptInfo = post<
  { billId: NumberLike },
  { receipt?: { invoiceInfoList?: ServerList<ReadInvoice>; express?: string; trackNo?: string } | null }
>("/tvd/appbill/getUploadReceiptInfo");

// Paying with Alipay: the token of a purchase becomes the order text for the phone's payment call

export const alipayDepositGet = get<{ alipayToken: string }, { url: string }>(
  "/tvd/alipay/serviceVendorDeposit",
  { removeIsApp: true },
);
export const alipayPartsGetApi = get<{ alipayToken: string }, { url: string }>(
  "/tvd/alipay/engineerBuyParts",
  { removeIsApp: true },
);
export const buyServiceVipCardApi = get<{ alipayToken: string }, { url: string }>(
  "/tvd/alipay/buyServiceVipCard",
);

// Cards and coupons

export interface Coupon extends ServerRecord {
  name: string;
  valid_end: string;
  expired?: Flag;
  used_time?: string;
}

export const couponIndexApi = postBare("/tvd/appcoupon/couponIndex");
export const couponDetailApi = post<{ type: NumberLike }, ServerList<Coupon>>("/tvd/appcoupon/couponDetail", {
  loading: true,
  loadingTitle: "获取信息中",
});
export const couponListApi = post<{ type: NumberLike; subType: "已使用" | "已过期" }, ServerList<Coupon>>(
  "/tvd/appcoupon/couponList",
  { loading: true, loadingTitle: "查询记录中" },
);

// Buying a deposit as a group

export const groupListApi = postBare("/tvd/appgroupdeposit/groupList");
export const groupDetailApi = postBare("/tvd/appgroupdeposit/groupDetail");
export const groupCreateApi = postBare("/tvd/appgroupdeposit/groupCreate");
export const groupJoinApi = post<ServerRecord>("/tvd/appgroupdeposit/groupJoin");
export const searchGroupInfoApi = post<ServerRecord>("/tvd/appgroupdeposit/searchGroupInfo");
export const groupSuccessReportsApi = postBare("/tvd/appgroupdeposit/groupSuccessReports");
