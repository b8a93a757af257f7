import type { HallOrderDetail } from "@/apis/records/order";
import type { NumberLike } from "@/apis/types";
import { hasAmount } from "@/common/money";
import { refusalOfPrice } from "./offerPrice";

export const LONGEST_REMARK = 100;

interface Draft {
  price: string;
  remark: string;
}

/** What happens when the engineer submits an offer: it is refused, or a dialog asks first. */
type SubmitOutcome = { refusal: string } | { ask: "offerCard" | "confirmation" };

/** Checks an offer before it is sent. Without offers and cards left, the servers decide. */
export function whatSubmitAsks(
  { price, remark }: Draft,
  { amount, canEditOffer = true, offerLimit, couponDetail }: HallOrderDetail,
): SubmitOutcome {
  const refusal = refusalOfPrice(price);
  if (refusal) return { refusal };
  if (remark.length > LONGEST_REMARK) return { refusal: `留言字数超过${LONGEST_REMARK}，请简化` };
  if (hasAmount(amount)) {
    if (!canEditOffer) return { refusal: "已报价，等待商家选择" };
    const isSame = Number(amount) === Number(price) && !remark;
    return isSame ? { refusal: "报价没有变化" } : { ask: "confirmation" };
  }
  const hasOffers = Number(offerLimit ?? 0) !== 0;
  const hasCards = Number(couponDetail?.count ?? 0) !== 0;
  return { ask: !hasOffers && hasCards ? "offerCard" : "confirmation" };
}

/** Returns the number of offers left, such as "5次", or the servers' own text, such as "不限". */
export const offersLeft = (offerLimit: NumberLike = 0) =>
  Number.isNaN(Number(offerLimit)) ? String(offerLimit) : `${Number(offerLimit)}次`;
