import type { Bill, PayoutAccount, PayoutWay } from "@/apis/catalogue";
import { toCents } from "@/common/money";
import { monthAfter } from "@/common/monthGrid";
import { addDays, formatDate, formateDate } from "@/common/utils/dates";

/** "2024-05" as people say it. */
export const monthName = (month?: string) => (month ? formatDate("YYYY年m月", month) : "");

export const PAYOUT_WAYS: Record<PayoutWay, string> = {
  alipay: "支付宝账户",
  personalBank: "银行账户-个人",
  companyBank: "银行账户-对公",
};

/** Only a bill that he has yet to confirm can be appealed. */
export const mayAppeal = ({ status }: Pick<Bill, "status">) => [0, 1].includes(Number(status));

const PROGRESS: Record<string, string> = {
  4: "申请成功 正在等待管理员审核",
  5: "审核通过，等待打款",
  7: "打款成功",
  8: "审核通过，等待打款",
};

/** How far the payout has come; nothing before it was applied for. */
export const payoutProgress = ({ status }: Pick<Bill, "status">): string | undefined => PROGRESS[status];

const PAYOUT_FAILED = 6;
export const hasPayoutFailed = ({ status }: Pick<Bill, "status">) => Number(status) === PAYOUT_FAILED;

const TO_BE_WITHDRAWN = [3, PAYOUT_FAILED, 10];

/** Says why a confirmed bill offers no withdrawal; the servers themselves give no reason. */
export function whyNotWithdrawn(bill: Pick<Bill, "status" | "payAmount">): string | undefined {
  if (!TO_BE_WITHDRAWN.includes(Number(bill.status))) return undefined;
  return toCents(bill.payAmount) > 0
    ? "暂时不能提现：可提现余额不足，或本期金额已从钱包提现"
    : "本期没有可提现的金额";
}

const AGREED = [3, 4, 5, 6, 7, 8, 10];

/** He has agreed to the amounts, which may have been paid out since. */
export const isConfirmed = ({ status }: Pick<Bill, "status">) => AGREED.includes(Number(status));

export const hasCommission = ({ commission }: Pick<Bill, "commission">) => toCents(commission) !== 0;

/** Where the money goes; an unreadable text tells nothing. */
export function payoutAccount({ payment_info }: Pick<Bill, "payment_info">): Partial<PayoutAccount> {
  try {
    return (JSON.parse(payment_info || "{}") as Partial<PayoutAccount> | null) ?? {};
  } catch {
    return {};
  }
}

/** "2024-5-31" */
export const lastDayOfMonth = (today = formateDate()) =>
  formatDate("YYYY-m-d", addDays(`${monthAfter(today, 1)}-01`, -1));

/** Whether the money is on its way to this account; a bill may not tell to which one it goes. */
export function isPaidOutTo(account: PayoutWay, bill: Bill): boolean {
  const { way = account } = payoutAccount(bill);
  return payoutProgress(bill) !== undefined && way === account;
}
