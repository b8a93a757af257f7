import type { Bill, PayoutAccount, PayoutWay } from "@/apis/catalogue";
import { toCents } from "@/common/money";
import { monthAfter } from "@/common/monthGrid";
import { addDays, formatDate, formateDate } from "@/common/utils/dates";

/** Returns a month such as "2024-05" as "2024年5月". */
export const monthName = (month?: string) => (month ? formatDate("YYYY年m月", month) : "");

export const PAYOUT_WAYS: Record<PayoutWay, string> = {
  alipay: "支付宝账户",
  personalBank: "银行账户-个人",
  companyBank: "银行账户-对公",
};

/** Returns whether the engineer can appeal against a bill: only until they have confirmed it. */
export const mayAppeal = ({ status }: Pick<Bill, "status">) => [0, 1].includes(Number(status));

const PROGRESS: Record<string, string> = {
  4: "申请成功 正在等待管理员审核",
  5: "审核通过，等待打款",
  7: "打款成功",
  8: "审核通过，等待打款",
};

/** Returns how far the payout has come; undefined before it was requested and after it has failed. */
export const payoutProgress = ({ status }: Pick<Bill, "status">): string | undefined => PROGRESS[status];

const PAYOUT_FAILED = 6;
export const hasPayoutFailed = ({ status }: Pick<Bill, "status">) => Number(status) === PAYOUT_FAILED;

const TO_BE_WITHDRAWN = [3, PAYOUT_FAILED, 10];

/** Returns the probable reason why a confirmed bill can't be withdrawn: the servers don't give one. */
export function whyNotWithdrawn(bill: Pick<Bill, "status" | "payAmount">): string | undefined {
  if (!TO_BE_WITHDRAWN.includes(Number(bill.status))) return undefined;
  return toCents(bill.payAmount) > 0
    ? "暂时不能提现：可提现余额不足，或本期金额已从钱包提现"
    : "本期没有可提现的金额";
}

const AGREED = [3, 4, 5, 6, 7, 8, 10];

/** Returns whether the engineer has confirmed the amounts. This includes bills that were paid out since. */
export const isConfirmed = ({ status }: Pick<Bill, "status">) => AGREED.includes(Number(status));

export const hasCommission = ({ commission }: Pick<Bill, "commission">) => toCents(commission) !== 0;

/** Returns the account that receives the payout; empty if the servers' text is unreadable. */
export function payoutAccount({ payment_info }: Pick<Bill, "payment_info">): Partial<PayoutAccount> {
  try {
    return (JSON.parse(payment_info || "{}") as Partial<PayoutAccount> | null) ?? {};
  } catch {
    return {};
  }
}

/** Returns the last day of the month, such as "2024-5-31". */
export const lastDayOfMonth = (today = formateDate()) =>
  formatDate("YYYY-m-d", addDays(`${monthAfter(today, 1)}-01`, -1));

/** Returns whether a payout to this account was requested. A bill that names no account matches every account. */
export function isPaidOutTo(account: PayoutWay, bill: Bill): boolean {
  const { way = account } = payoutAccount(bill);
  return payoutProgress(bill) !== undefined && way === account;
}
