// Finds out after a lost answer what has happened to an order.
import { $apis } from "@/apis";
import { wasRefused } from "@/apis/failureText";
import type { HallOrderDetail } from "@/apis/records/order";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { listedOrder } from "./operates/orderNow";

/** Returns whether the engineer has the order. Busy servers refuse its details too, so the list of orders decides. */
export async function isOwnOrder(orderNo: string): Promise<boolean> {
  try {
    await $apis.getOrderDetail({ orderNo });
    return true;
  } catch (failure) {
    if (!wasRefused(failure)) throw failure;
    return Boolean(await listedOrder(orderNo));
  }
}

type Answer = [id: NumberLike, agree: 0 | 1, orderNo: string];

/**
 * Returns whether the engineer's answer to a merchant's price is in place. Undefined if they have the order although
 * they refused: they have accepted the price on another phone, or the merchant has hired them at another one.
 */
async function isAnswerInPlace(agree: 0 | 1, orderNo: string, isOpen: () => Promise<boolean>) {
  const isOwn = await isOwnOrder(orderNo);
  if (agree) return isOwn;
  return isOwn ? undefined : !(await isOpen());
}

/** Returns whether the engineer's answer to an exclusive order is in place; undefined if that is unclear. */
export const isExclusiveAnswerInPlace = (...[bargainId, agree, orderNo]: Answer) =>
  isAnswerInPlace(agree, orderNo, async () => {
    const { data } = await $apis.getExclusiveBargainList({ page: 1, pageSize: 100 });
    return listOf(data?.orders).some((order) => String(order.bargainId) === String(bargainId));
  });

/** Returns whether the engineer's answer to a merchant's counter-offer is in place; undefined if that is unclear. */
export const isCounterAnswerInPlace = (...[id, agree, orderNo]: Answer) =>
  isAnswerInPlace(agree, orderNo, async () => {
    const { data } = await $apis.offerOrderListApi({ type: "toDispatch" });
    return listOf(data.list).some(({ negotiateInfo }) => String(negotiateInfo?.id) === String(id));
  });

type Offered = Pick<HallOrderDetail, "amount" | "canEditOffer">;

/**
 * Returns whether an offer has reached the servers: they have the new price or, if the price is unchanged, the
 * engineer's only change has been used.
 */
export function hasOfferArrived(price: NumberLike, before: Offered, now: Offered): boolean {
  const isAt = ({ amount }: Offered) => Number(amount ?? 0) === Number(price);
  return isAt(now) && (!isAt(before) || Boolean(before.canEditOffer) !== Boolean(now.canEditOffer));
}
