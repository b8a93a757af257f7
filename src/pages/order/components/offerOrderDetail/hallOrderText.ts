import type { HallOrderDetail } from "@/apis/records/order";
import type { NumberLike } from "@/apis/types";

/** Taken at a fixed price, offered on, or meant for this engineer alone. */
export type HallOrderKind = "grab" | "offer" | "exclusive";

export const kindOf = (type?: string): HallOrderKind =>
  type === "grab" || type === "exclusive" ? type : "offer";

/** What the order pays; an offer order has only a range. */
export function priceOf(kind: HallOrderKind, order: HallOrderDetail): NumberLike {
  if (kind === "grab") return order.fixedPayout ?? "";
  return kind === "exclusive" ? (order.bargainAmount ?? "") : "";
}

/** Merchants' systems send line breaks as "\n", or turned round as "/n". */
export function remarkText(remark?: string): string {
  if (!remark || remark === "--") return "暂无";
  return remark.replaceAll("\\", "/").replaceAll("/r", "").replaceAll("/n", "\n");
}
