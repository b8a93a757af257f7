import { LOGIN_EXPIRED, NOT_REGISTERED } from "@/apis/errorCodes";
import { wasRefused } from "@/apis/failureText";
import type { HallOrderDetail } from "@/apis/records/order";
import type { ApiResponse, NumberLike } from "@/apis/types";

/** How an order is taken: at a fixed price, by an offer, or because it was offered to this engineer alone. */
export type HallOrderKind = "grab" | "offer" | "exclusive";

export const kindOf = (type?: string): HallOrderKind =>
  type === "grab" || type === "exclusive" ? type : "offer";

/** Returns what the order pays; empty for offer orders, which have only a price range. */
export function priceOf(kind: HallOrderKind, order: HallOrderDetail): NumberLike {
  if (kind === "grab") return order.fixedPayout ?? "";
  return kind === "exclusive" ? (order.bargainAmount ?? "") : "";
}

/**
 * Returns why an order is no longer available; empty after a network error, or if the sign-in page is about to open.
 */
export function refusalOf(failure: unknown): string {
  if (!wasRefused(failure)) return "";
  const { msg, errorCode } = failure as ApiResponse;
  if ([NOT_REGISTERED, LOGIN_EXPIRED].includes(Number(errorCode))) return "";
  return msg || "来晚啦，订单已有所属，手慢无手慢无~";
}

/** Formats a merchant's remark. Merchants' systems send line breaks as the characters "\n" or "/n". */
export function remarkText(remark?: string): string {
  if (!remark || remark === "--") return "暂无";
  return remark.replaceAll("\\", "/").replaceAll("/r", "").replaceAll("/n", "\n");
}
