import type { NumberLike } from "@/apis/types";

export const LOWEST_OFFER = 20;

/** Offers are whole yuan: only the digits stay of what was typed, and no number begins with a zero. */
export const cleanPrice = (typed: string) => typed.replace(/\b0+|\D/g, "");

/** Why a price cannot be offered, or nothing. */
export const refusalOfPrice = (price: NumberLike) =>
  Number(price) < LOWEST_OFFER ? `最低报价不可低于${LOWEST_OFFER}元` : "";

/** How a price stands in the range that the merchant expects; without a range none stands well. */
export function competitiveness(price: NumberLike, lowest?: NumberLike, highest?: NumberLike) {
  if (Number(price) <= Number(lowest)) return "较高";
  return Number(price) <= Number(highest) ? "一般" : "较低";
}
