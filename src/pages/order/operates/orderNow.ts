import { $apis } from "@/apis";

/** How an order stands at the servers: asked when the answer to a step was lost. */
export async function orderNow(orderNo: string) {
  const { data } = await $apis.getOrderDetail({ orderNo });
  const { status, appointTime = "" } = data.orderDetail;
  return { status: Number(status), appointTime, operates: data.operates ?? {} };
}
