import { $apis } from "@/apis";
import { wasRefused } from "@/apis/failureText";
import { listOf } from "@/apis/serverList";
import { ORDERSTATUS } from "@/config/map";

/** Loads the current state of an order, to check after a lost answer whether a step was received. */
export async function orderNow(orderNo: string) {
  const { data } = await $apis.getOrderDetail({ orderNo });
  const { status, appointTime = "", serviceTrackHistory } = data.orderDetail;
  return {
    // Not `Number`, which takes a missing status for 0, an accepted order.
    status: parseInt(String(status), 10),
    appointTime,
    operates: data.operates ?? {},
    history: listOf(serviceTrackHistory),
  };
}

/**
 * Returns why a dialog about an order is pointless: the order was cancelled, now belongs to somebody else, or no longer
 * offers `step`. Undefined if the dialog still makes sense.
 */
export async function whyPointless(orderNo: string, step?: string): Promise<string | undefined> {
  const lost = "订单已取消或已由其他师傅承接";
  try {
    const { status, operates } = await orderNow(orderNo);
    if (status === ORDERSTATUS.CANCEL) return lost;
    const isWithdrawn = step && Object.keys(operates).length > 0 && !operates[step];
    return isWithdrawn ? "订单状态已变更" : undefined;
  } catch (reason) {
    if (!wasRefused(reason)) throw reason;
    // Busy servers refuse the details too, so the list of orders decides.
    return (await listedOrder(orderNo)) ? undefined : lost;
  }
}

type Traces = Pick<Awaited<ReturnType<typeof orderNow>>, "status" | "history">;

/**
 * Returns whether a step has arrived that the engineer explained with `text`: the order's history then has a new entry
 * with this text. Undefined if the order has changed in another way, which may be somebody else's work.
 */
export function isInHistory(text: string, now: Traces, before: Traces): boolean | undefined {
  const added = now.history.filter((entry) => !before.history.includes(entry));
  const explanation = text.trim();
  if (explanation && added.some((entry) => entry.includes(explanation))) return true;
  return added.length || now.status !== before.status ? undefined : false;
}

/**
 * Returns whether a step was taken: the order then no longer offers it. False for cancelled orders, which offer
 * nothing.
 */
export async function hasDone(orderNo: string, step: string) {
  const { status, operates } = await orderNow(orderNo);
  return status !== ORDERSTATUS.CANCEL && !operates[step];
}

/**
 * Finds an order in the engineer's order list, which also names the engineer who has it; the list of a leader contains
 * the members' orders too. Returns undefined if the order is no longer in the list; `getOrderDetail` would fail then.
 */
export async function listedOrder(orderNo: string) {
  const { data } = await $apis.getOrderList({ page: 1, pageSize: 10, orderNo });
  return listOf(data).find((order) => [order.orderNo, order.wmxOrderNo].includes(orderNo));
}
