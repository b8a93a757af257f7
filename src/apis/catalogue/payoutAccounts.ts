import { getWithoutArgs, post } from "../endpoint";
import type { Flag } from "../records/common";

/** Keeps card numbers and accounts out of reports. */
const PRIVATE = { requestAnalyticsPayload: "none" } as const;

/** Returns 0 if the engineer has not added a payout account. */
export const checkAnyAccountBind = post<void, { hasAnyBind: Flag }>("/tvd/appuser/checkAnyAccountBind");

export interface AlipayAccount {
  account: string;
  name: string;
  idcardNo: string;
}

/** Returns the Alipay account. Refuses with "未通过密码验证" until the withdrawal password has been entered. */
export const getBindAlipayInfo = post<void, AlipayAccount>("/tvd/appuser/getBindAlipayInfo", PRIVATE);
export const bindAlipay = post<{ account: string; name: string; idCardNo: string }>(
  "/tvd/appuser/bindAlipay",
  { ...PRIVATE, loading: true, loadingTitle: "支付宝绑定中" },
);

export type BankAccountType = "personal" | "company";

export interface BankAccount {
  bank: string;
  bankNo: string;
  name: string;
  idCardNo?: string;
  openNo?: string;
  withdrawNotValidName?: Flag;
}

/** Returns a bank account, or an empty list if there is none. Refuses like `getBindAlipayInfo`. */
export const getBindBankInfo = post<{ accountType: BankAccountType }, { accountInfo: BankAccount } | never[]>(
  "/tvd/appuser/getBindBankInfo",
  PRIVATE,
);

export interface BankAccountBody {
  accountNo: string;
  accountType: BankAccountType;
  accountName: string;
  /** Name of the bank. */
  belong: string;
  /** Number of the owner's ID card. Only for personal accounts. */
  idCardNo?: string;
  /** Number of the company's account permit. Only for company accounts. */
  openAccountNo?: string;
}

export const bindBank = post<BankAccountBody>("/tvd/appuser/bindBank", {
  ...PRIVATE,
  loading: true,
  loadingTitle: "银行卡绑定中",
});

/** Returns which payout accounts there are. Refuses like `getBindAlipayInfo`. */
export const getBindAccountInfoApi = getWithoutArgs<{ alipay?: Flag; bankCard?: Flag }>(
  "/jtvd/m/account/settlement/getBindAccountInfo",
);
