import type { NumberLike } from "@/apis/types";
import { cleanNumber } from "@/pages/common/forms/cleanNumber";

export const LOWEST_OFFER = 20;

/** Offers are whole yuan, so "350.5" becomes 350. */
export const cleanPrice = (typed: string) => cleanNumber(typed, 0).replace(/^0$/, "");

/** Keeps a typed decimal point: without it, the digits typed next would be added to the yuan. */
export const cleanPriceInput = (typed: string) =>
  cleanPrice(typed) + (cleanNumber(typed, 1).includes(".") ? "." : "");

/** Why a price cannot be offered, or nothing. */
export const refusalOfPrice = (price: NumberLike) =>
  Number(price) < LOWEST_OFFER ? `最低报价不可低于${LOWEST_OFFER}元` : "";

/** How a price stands in the range that the merchant expects; without a range none stands well. */
export function competitiveness(price: NumberLike, lowest?: NumberLike, highest?: NumberLike) {
  if (Number(price) <= Number(lowest)) return "较高";
  return Number(price) <= Number(highest) ? "一般" : "较低";
}
