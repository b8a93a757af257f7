import { getWithoutArgs, post } from "../endpoint";
import type { Flag } from "../records/common";
import type { NumberLike } from "../types";

/** Card numbers and accounts are nobody else's business. */
const PRIVATE = { requestAnalyticsPayload: "none" } as const;

/** 0: none is bound. */
export const checkAnyAccountBind = post<void, { hasAnyBind: NumberLike }>("/tvd/appuser/checkAnyAccountBind");

export interface AlipayAccount {
  account: string;
  name: string;
  idcardNo: string;
}

/** Refuses with "未通过密码验证" until the withdrawal password was entered. */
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

/** Refuses as `getBindAlipayInfo` does; an empty list means that none is bound. */
export const getBindBankInfo = post<{ accountType: BankAccountType }, { accountInfo: BankAccount } | never[]>(
  "/tvd/appuser/getBindBankInfo",
  PRIVATE,
);

export interface BankAccountBody {
  accountNo: string;
  accountType: BankAccountType;
  accountName: string;
  /** The bank. */
  belong: string;
  /** Personal accounts only. */
  idCardNo?: string;
  /** Company accounts only. */
  openAccountNo?: string;
}

export const bindBank = post<BankAccountBody>("/tvd/appuser/bindBank", {
  ...PRIVATE,
  loading: true,
  loadingTitle: "银行卡绑定中",
});

/** Refuses with "未通过密码验证" until the withdrawal password was entered. */
export const getBindAccountInfoApi = getWithoutArgs<{ alipay?: Flag; bankCard?: Flag }>(
  "/jtvd/m/account/settlement/getBindAccountInfo",
);
