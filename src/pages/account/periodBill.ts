import type { BillOrder } from "@/apis/catalogue";

type BillOrders = Record<string, BillOrder | null>;

/** Returns the orders of a bill that pay something, or only the one with this `orderNo`. */
export const ordersShown = (orders: BillOrders, orderNo = "") =>
  Object.entries(orders)
    .filter(([number, order]) => order && Number(order.payout) !== 0 && (!orderNo || number === orderNo))
    .map(([number, order]) => ({ ...order, orderNo: number }));

/** Returns the text for an empty list, in which `orderNo` was searched for. */
export function whyEmpty(orders: BillOrders, orderNo: string): string {
  if (!orderNo) return "暂无订单";
  return orderNo in orders ? "该订单在本期账单中，但没有结款金额" : "本期账单中没有该订单";
}
