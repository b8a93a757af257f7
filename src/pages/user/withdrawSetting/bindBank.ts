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

/**
 * Reads the answer about a bank account: an empty list if none is bound, or a record in which fields may be missing.
 */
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
