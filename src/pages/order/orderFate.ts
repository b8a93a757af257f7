/** What became of an order, asked of the servers when the answer to a step was lost. */
import { $apis } from "@/apis";
import { wasRefused } from "@/apis/failureText";
import type { HallOrderDetail } from "@/apis/records/order";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";

/** The engineer holds the order. */
export async function isOwnOrder(orderNo: string): Promise<boolean> {
  try {
    await $apis.getOrderDetail({ orderNo });
    return true;
  } catch (failure) {
    if (wasRefused(failure)) return false;
    throw failure;
  }
}

/** The order offered to him alone still waits for his answer. */
export async function isExclusiveOrderOpen(bargainId: NumberLike): Promise<boolean> {
  const { data } = await $apis.getExclusiveBargainList({ page: 1, pageSize: 100 });
  return listOf(data?.orders).some((order) => String(order.bargainId) === String(bargainId));
}

/** The merchant's price still waits for his answer. */
export async function isCounterPriceOpen(id: NumberLike): Promise<boolean> {
  const { data } = await $apis.offerOrderListApi({ type: "toDispatch" });
  return listOf(data.list).some(({ negotiateInfo }) => String(negotiateInfo?.id) === String(id));
}

type Offered = Pick<HallOrderDetail, "amount" | "canEditOffer">;

/**
 * An offer has reached the servers: the price is new there, or, with the price he had offered before, the change is
 * used up.
 */
export function hasOfferArrived(price: NumberLike, before: Offered, now: Offered): boolean {
  const isAt = ({ amount }: Offered) => Number(amount ?? 0) === Number(price);
  return isAt(now) && (!isAt(before) || Boolean(before.canEditOffer) !== Boolean(now.canEditOffer));
}
