// Requirements for withdrawals: accounts, the agreement with the payment service, and the withdrawal password.
import type { AlipayAccount, BankAccount, BankAccountType } from "@/apis/catalogue";
import { PASSWORD, type Engineer } from "../engineers";
import { ID_CARD_NO } from "../identity";
import { slice } from "../slice";

type BoundAccounts = { alipay?: AlipayAccount } & Partial<Record<BankAccountType, BankAccount>>;

interface PayoutSetup {
  accounts: BoundAccounts;
  /** Whether the engineer has accepted the payment service's agreement. */
  hasAgreed: boolean;
  /** The password for withdrawals: six digits. */
  password: string;
  /** When the engineer last entered the withdrawal password. */
  passedAt?: Date;
  /** The SMS code that allows the engineer to replace the password. */
  code?: { text: string; takenAt: Date };
  replacedAt?: Date;
}

/** Sample engineers with a withdrawal password also have accounts and have accepted the agreement. */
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
