import { $apis } from "@/apis";
import { listOf } from "@/apis/serverList";
import { ORDERSTATUS } from "@/config/map";

/** Loads the current state of an order, to check after a lost answer whether a step was received. */
export async function orderNow(orderNo: string) {
  const { data } = await $apis.getOrderDetail({ orderNo });
  const { status, appointTime = "" } = data.orderDetail;
  return { status: Number(status), appointTime, operates: data.operates ?? {} };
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
 * Loads an order as the engineer's lists show it, with the name of the engineer who has it; leaders also see their
 * members' orders. Undefined once the engineer no longer sees the order; its own page would then be refused.
 */
export async function listedOrder(orderNo: string) {
  const { data } = await $apis.getOrderList({ page: 1, pageSize: 10, orderNo });
  return listOf(data).find((order) => [order.orderNo, order.wmxOrderNo].includes(orderNo));
}
