import { LOGIN_EXPIRED, NOT_REGISTERED } from "@/apis/errorCodes";
import { wasRefused } from "@/apis/failureText";
import type { HallOrderDetail } from "@/apis/records/order";
import type { ApiResponse, NumberLike } from "@/apis/types";

/** Taken at a fixed price, offered on, or meant for this engineer alone. */
export type HallOrderKind = "grab" | "offer" | "exclusive";

export const kindOf = (type?: string): HallOrderKind =>
  type === "grab" || type === "exclusive" ? type : "offer";

/** What the order pays; an offer order has only a range. */
export function priceOf(kind: HallOrderKind, order: HallOrderDetail): NumberLike {
  if (kind === "grab") return order.fixedPayout ?? "";
  return kind === "exclusive" ? (order.bargainAmount ?? "") : "";
}

/** Why an order cannot be had any more; nothing after a lost line, or when the sign-in page is on its way. */
export function refusalOf(failure: unknown): string {
  if (!wasRefused(failure)) return "";
  const { msg, errorCode } = failure as ApiResponse;
  if ([NOT_REGISTERED, LOGIN_EXPIRED].includes(Number(errorCode))) return "";
  return msg || "来晚啦，订单已有所属，手慢无手慢无~";
}

/** Merchants' systems send line breaks as "\n", or turned round as "/n". */
export function remarkText(remark?: string): string {
  if (!remark || remark === "--") return "暂无";
  return remark.replaceAll("\\", "/").replaceAll("/r", "").replaceAll("/n", "\n");
}
