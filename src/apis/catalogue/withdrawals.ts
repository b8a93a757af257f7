import { post, postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

export const calcWithdrawTaxPayApi = post<{ money: NumberLike }, { tax: NumberLike }>(
  "/jtvd/m/account/settlement/calcWithdrawTaxPay",
);

/** Returns whether the withdrawal password is missing (`nonPswd`) or has to be entered again (`pwdVerified` is 0). */
export const checkBeforeWithdraw = postWithoutArgs<{ nonPswd?: Flag; pwdVerified: NumberLike }>(
  "/tvd/appbill/checkBeforeWithdraw",
);

/** Checks the withdrawal password. After that, the payout accounts can be read for some time. */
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
  /** 1 if the engineer has accepted the transfer agreement. */
  yunpayAgree: NumberLike;
}

/** Returns what can be withdrawn and how. Refuses with "无法发起提现" in the message if withdrawals are not possible. */
export const getBalanceWithdrawInfoNewApi = post<void, WithdrawInfo>(
  "/tvd/appbill/getBalanceWithdrawInfoNew",
  { loading: true, loadingTitle: "加载中", needs: true },
);
export const getBalanceWithdrawInfo = post<ServerRecord>("/tvd/appbill/getBalanceWithdrawInfo", {
  loading: true,
  loadingTitle: "加载中",
});

/** Accepts the transfer agreement. */
export const yunpayAgree = post("/tvd/appbill/yunpayAgree");

export interface BalanceWithdrawBody {
  applyAmtYuan: NumberLike;
  accountType: PayoutMethod;
  /** The fines to deduct, as shown to the engineer. The servers refuse if they have changed. */
  toDeductAmount: NumberLike;
}

export const balanceWithdraw = post<BalanceWithdrawBody>("/tvd/appbill/balanceWithdraw", {
  loading: true,
  loadingTitle: "提交申请中",
  movesMoney: true,
});

export interface Withdrawal extends ServerRecord {
  withdrawId: NumberLike;
  type: NumberLike;
  merchant: string;
  create_time: string;
  /** The amount taken from the wallet. `payAmount` is the rest after deducting fines, service fee and tax. */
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
  /** State of the withdrawal: a number from `withdrawStatusConfig`. */
  status: NumberLike;
  account?: string;
  payTime?: string;
  /** Id of the bill that was withdrawn. */
  billId?: NumberLike;
}

export const withdrawDetails = post<{ withdrawId: NumberLike }, WithdrawalDetail>(
  "/jtvd/m/account/settlement/getWithdrawDetail",
  { loading: true, loadingTitle: "请求中", needs: true },
);

/** Returns the tax on the withdrawal of the bill `id`. `taxPoint` is in percent, the amounts are in yuan. */
export const withdrawDetail = post<
  { id: NumberLike; vendorId: NumberLike; serviceVendorId: NumberLike },
  { taxPoint: NumberLike; taxAmount: NumberLike; payAmount: NumberLike }
>("/tvd/appbill/withdrawDetail", { needs: true });
