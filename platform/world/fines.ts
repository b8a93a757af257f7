/** What an engineer has to pay for an order that went wrong; the next withdrawal takes it. */
import { addMoney } from "@/common/money";
import type { Engineer } from "./engineers";
import type { Order } from "./orders";
import { ordersOf } from "./ownOrders/lists";
import { slice } from "./slice";
import { withdrawalsOf } from "./withdrawals";
import type { World } from "./world";

interface Fine {
  amount: string;
  reason?: string;
  /** Id of the withdrawal. */
  takenBy?: number;
}

export const finesOf = slice<Order, Fine>(() => ({ amount: "0.00" }));

export const sumOfFines = (orders: Order[]) => addMoney(...orders.map((order) => finesOf(order).amount));

export function openFines(world: World, engineer: Engineer): string {
  const withdrawals = withdrawalsOf(engineer).list.filter(({ state }) => state !== "提现失败");
  const isOpen = (order: Order) => !withdrawals.some(({ id }) => id === finesOf(order).takenBy);
  return sumOfFines(ordersOf(world, engineer).filter(isOpen));
}
