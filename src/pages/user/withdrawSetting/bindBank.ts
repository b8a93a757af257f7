import type { BankAccount, BankAccountBody, BankAccountType } from "@/apis/catalogue";
import { isPlainRecord } from "@/common/utils/records";

const NOTHING: BankAccount = {
  bank: "",
  bankNo: "",
  idCardNo: "",
  openNo: "",
  name: "",
  withdrawNotValidName: 0,
};

/** The servers answer an empty list where no account is bound, and may leave out what they do not know of one. */
export function bankAccountOf(answer?: { accountInfo?: Partial<BankAccount> } | never[]) {
  const accountInfo = Array.isArray(answer) ? undefined : answer?.accountInfo;
  return {
    account: { ...NOTHING, ...(isPlainRecord(accountInfo) && accountInfo) },
    isBound: !Array.isArray(answer),
  };
}

export function bankAccountBody(accountType: BankAccountType, account: BankAccount): BankAccountBody {
  const { bankNo, name, bank, idCardNo, openNo } = account;
  return {
    accountNo: bankNo,
    accountType,
    accountName: name,
    belong: bank,
    ...(accountType === "personal" ? { idCardNo } : { openAccountNo: openNo }),
  };
}
