import { post, postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

export const calcWithdrawTaxPayApi = post<{ money: NumberLike }, { tax: NumberLike }>(
  "/jtvd/m/account/settlement/calcWithdrawTaxPay",
);

/** `nonPswd`: no password was set. `pwdVerified` 0: it has to be entered again. */
export const checkBeforeWithdraw = postWithoutArgs<{ nonPswd?: Flag; pwdVerified: NumberLike }>(
  "/tvd/appbill/checkBeforeWithdraw",
);

/** Opens the payout accounts for a while. */
export const checkWithdrawPwd = post<{ pwd: string }>("/tvd/appbill/checkWithdrawPwd", {
  loading: true,
  loadingTitle: "验证中",
  showFailToast: false,
});
export const setWithdrawPwd = post<{ newPswd: string; confirmPswd: string }>("/tvd/appbill/setWithdrawPwd");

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

export interface BalanceWithdrawBody {
  applyAmtYuan: NumberLike;
  accountType: PayoutMethod;
  /** As the engineer was shown it. */
  toDeductAmount: NumberLike;
}

export const balanceWithdraw = post<BalanceWithdrawBody>("/tvd/appbill/balanceWithdraw", {
  loading: true,
  loadingTitle: "提交申请中",
});

export interface Withdrawal extends ServerRecord {
  withdrawId: NumberLike;
  type: NumberLike;
  merchant: string;
  create_time: string;
  /** Leaves the wallet; fines, fee and tax are taken from it, and the rest is paid. */
  amount?: NumberLike;
  deductAmount?: NumberLike;
  serviceFee?: NumberLike;
  taxAmount?: NumberLike;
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
