import type { Bill, Withdrawal } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";

/** `merchant` of withdrawals to Alipay; those to a bank card give the name of the bank. */
export const PAID_BY_ALIPAY = "支付宝";

const BILL_HINTS: Record<string, string> = {
  0: "请重新确认",
  1: "请确认账单",
  3: "请申请提现",
  4: "提现待审核",
  5: "等待打款",
  6: "请重新申请",
  7: "打款完成",
  10: "账单已确认",
};

/** Returns the next step of a bill, such as "请确认账单". */
export const billHint = ({ status }: Pick<Bill, "status">): string | undefined => BILL_HINTS[status];

const PAID = 2;
const FAILED = 3;

const STATE_REMARKS: Record<string, string> = { 0: "请等待审核", [FAILED]: "账户异常,请重新提现" };

function channelOf(merchant: string): string {
  if (merchant === PAID_BY_ALIPAY || merchant === "押金") return `提现至${merchant}`;
  return merchant === "代扣税点" ? merchant : "线下提现";
}

/** Returns whether an entry is withheld tax: it is listed among the withdrawals, but nothing was paid out. */
export const isWithheldTax = ({ type }: Pick<Withdrawal, "type">) => type === "order_tax_deduct";

/** Returns the texts that describe a withdrawal. `state` and `title` are those of the tab that lists it. */
export function withdrawalTexts(
  withdrawal: Pick<Withdrawal, "type" | "merchant" | "create_time">,
  state: NumberLike,
  title: string,
) {
  const code = Number(state);
  const isPaid = code === PAID;
  const isTax = isPaid && isWithheldTax(withdrawal);
  const day = (withdrawal.create_time ?? "").split(" ")[0].replaceAll("-", ".");
  const received = code === PAID ? "到账金额" : code === FAILED ? "未到账金额" : "预计到账金额";
  const channel = code === FAILED ? "" : channelOf(withdrawal.merchant);
  return {
    received,
    state: isTax ? "代扣税点" : title,
    remark: [STATE_REMARKS[code], channel].filter(Boolean).join(" "),
    date: `${day} ${isTax ? "已扣税点" : isPaid ? "已打款" : "发起提现"}`,
  };
}

const MOST_LETTERS = 15;

/** Shortens the reason of a failed payout so that it fits on a card. */
export const shortReason = (text = "") =>
  text.length > MOST_LETTERS ? `${text.slice(0, MOST_LETTERS)}...` : text;
