import type { BillOrder } from "@/apis/catalogue";

/** The orders that pay something, or the one of this number. */
export const ordersShown = (orders: Record<string, BillOrder>, orderNo = "") =>
  Object.entries(orders)
    .filter(([number, { payout }]) => Number(payout) !== 0 && (!orderNo || number === orderNo))
    .map(([number, order]) => ({ ...order, orderNo: number }));
