import { $apis } from "@/apis";
import { listOf } from "@/apis/serverList";
import { ORDERSTATUS } from "@/config/map";

/** How an order stands at the servers: asked when the answer to a step was lost. */
export async function orderNow(orderNo: string) {
  const { data } = await $apis.getOrderDetail({ orderNo });
  const { status, appointTime = "" } = data.orderDetail;
  return { status: Number(status), appointTime, operates: data.operates ?? {} };
}

/** A step that the order offers until it has been taken; one that was called off offers nothing. */
export async function hasDone(orderNo: string, step: string) {
  const { status, operates } = await orderNow(orderNo);
  return status !== ORDERSTATUS.CANCEL && !operates[step];
}

/**
 * The order as the engineer's lists show it, with the name of whoever has it: for leaders also a member's. Undefined
 * once the engineer no longer sees it; its own page would then be refused.
 */
export async function listedOrder(orderNo: string) {
  const { data } = await $apis.getOrderList({ page: 1, pageSize: 10, orderNo });
  return listOf(data).find((order) => [order.orderNo, order.wmxOrderNo].includes(orderNo));
}
