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

function finedOrders(world: World, engineer: Engineer): Order[] {
  const withdrawals = validWithdrawals(engineer);
  const isOpen = (order: Order) => !withdrawals.some(({ id }) => id === finesOf(order).takenBy);
  return ordersOf(world, engineer).filter(isOpen);
}

export const openFines = (world: World, engineer: Engineer) => sumOfFines(finedOrders(world, engineer));

export function takeFines(orders: Order[], withdrawalId: number) {
  for (const order of orders) finesOf(order).takenBy = withdrawalId;
}

export const takeOpenFines = (world: World, engineer: Engineer, withdrawalId: number) =>
  takeFines(finedOrders(world, engineer), withdrawalId);
