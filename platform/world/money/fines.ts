/** What an engineer has to pay for an order that went wrong; the next withdrawal takes it. */
import { sumOf } from "./amounts";
import type { Engineer } from "../engineers";
import type { Order } from "../orders";
import { ordersOf } from "../ownOrders/lists";
import { slice } from "../slice";
import { validWithdrawals } from "./withdrawals";
import type { World } from "../world";

interface Fine {
  amount: string;
  reason?: string;
  /** Id of the withdrawal. */
  takenBy?: number;
}

export const finesOf = slice<Order, Fine>(() => ({ amount: "0.00" }));

export const sumOfFines = (orders: Order[]) => sumOf(orders.map(finesOf));

export function openFines(world: World, engineer: Engineer): string {
  const withdrawals = validWithdrawals(engineer);
  const isOpen = (order: Order) => !withdrawals.some(({ id }) => id === finesOf(order).takenBy);
  return sumOfFines(ordersOf(world, engineer).filter(isOpen));
}
