import type { NumberLike } from "@/apis/types";
import { cleanNumber } from "@/pages/common/forms/cleanNumber";

export const LOWEST_OFFER = 20;

/** Returns a typed price in whole yuan: "350.5" becomes 350. */
export const cleanPrice = (typed: string) => cleanNumber(typed, 0).replace(/^0$/, "");

/** Like `cleanPrice`, but keeps a typed decimal point: otherwise the digits after it would be added to the yuan. */
export const cleanPriceInput = (typed: string) =>
  cleanPrice(typed) + (cleanNumber(typed, 1).includes(".") ? "." : "");

/** Returns why a price can't be offered; empty if it can. */
export const refusalOfPrice = (price: NumberLike) =>
  Number(price) < LOWEST_OFFER ? `最低报价不可低于${LOWEST_OFFER}元` : "";

/** Rates a price by the range that the merchant expects. Without a range every price is rated as weak. */
export function competitiveness(price: NumberLike, lowest?: NumberLike, highest?: NumberLike) {
  if (Number(price) <= Number(lowest)) return "较高";
  return Number(price) <= Number(highest) ? "一般" : "较低";
}
