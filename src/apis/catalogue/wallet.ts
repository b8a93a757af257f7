import { post, postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";
import type { NumberLike } from "../types";

/** The engineer's wallet. Amounts are in yuan. */
export interface Wallet {
  totalBalance: NumberLike;
  enableBalance: NumberLike;
  frozenBalance: NumberLike;
  /** Fines that have not been deducted yet. */
  toDeductAmount: NumberLike;
  depositCacheAmount: NumberLike;
  hideWallet: Flag;
  payAccountWithOne?: Flag;
  alipayAndBankBothExist?: Flag;
}

export const myAccount = postWithoutArgs<Wallet>("/jtvd/m/account/settlement/myWallet");
export const myWalletDetailApi = postWithoutArgs<{ toReturnOverSevenDayFlag: Flag; vipCardNotifyFlag: Flag }>(
  "/tvd/appbill/myWalletDetail",
);
export const changeWalletVisibilityApi = post<{ hideWallet: 0 | 1 }>(
  "/jtvd/m/account/settlement/changeWalletVisibility",
);
