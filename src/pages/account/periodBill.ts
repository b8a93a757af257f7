import type { BillOrder } from "@/apis/catalogue";

/** Returns the orders of a bill that pay something, or only the one with this `orderNo`. */
export const ordersShown = (orders: Record<string, BillOrder>, orderNo = "") =>
  Object.entries(orders)
    .filter(([number, { payout }]) => Number(payout) !== 0 && (!orderNo || number === orderNo))
    .map(([number, order]) => ({ ...order, orderNo: number }));
