/** What stands between an engineer and his money. */
import type { AlipayAccount, BankAccount, BankAccountType } from "@/apis/catalogue";
import { PASSWORD, type Engineer } from "../engineers";
import { ID_CARD_NO } from "../identity";
import { slice } from "../slice";

type BoundAccounts = { alipay?: AlipayAccount } & Partial<Record<BankAccountType, BankAccount>>;

interface PayoutSetup {
  accounts: BoundAccounts;
  /** To the agreement with the payment service. */
  hasAgreed: boolean;
  /** Six digits. */
  password: string;
  /** He has typed it. */
  passedAt?: Date;
  /** The SMS code with which it may be replaced. */
  code?: { text: string; takenAt: Date };
  replacedAt?: Date;
}

/** A sample engineer who begins with a password has been paid before. */
export const payoutSetup = slice<Engineer, PayoutSetup>(
  ({ mobile, info: { hasWithdrawPwd, name = "" } }) => ({
    accounts: hasWithdrawPwd
      ? {
          alipay: { account: mobile, name, idcardNo: ID_CARD_NO },
          personal: {
            bank: "中国工商银行",
            bankNo: `622202120200000${mobile.slice(-4)}`,
            name,
            idCardNo: ID_CARD_NO,
          },
        }
      : {},
    hasAgreed: Boolean(hasWithdrawPwd),
    password: PASSWORD,
  }),
);
