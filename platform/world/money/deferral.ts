// Deferred deposits: the income from an engineer's orders is put aside until the deposit is complete.
import { addMoney, subtractMoney, toCents } from "@/common/money";
import { refuse } from "../../refusal";
import type { Engineer } from "../engineers";
import { ordersOf } from "../ownOrders/lists";
import type { OwnOrder } from "../ownOrders/moves";
import { payoutOf, settledAt } from "../ownOrders/settlement";
import { slice } from "../slice";
import type { World } from "../world";

interface Deferral {
  readonly openedAt: Date;
  /** The deposit for which income from orders is put aside, in yuan. */
  readonly target: string;
  endedAt?: Date;
  /** "complete": the money has become a deposit. "givenUp": it is back in the wallet. */
  end?: "complete" | "givenUp";
}

const deferrals = slice<Engineer, { only?: Deferral }>(() => ({}));

/** Returns whether the engineer has ever deferred a deposit. This is possible only once. */
export const hasDeferred = (engineer: Engineer) => deferrals(engineer).only !== undefined;

export function openDeferral(world: World, engineer: Engineer, target: string) {
  deferrals(engineer).only = { openedAt: world.now(), target };
}

export function runningDeferral(engineer: Engineer): Deferral | undefined {
  const { only } = deferrals(engineer);
  return only?.endedAt ? undefined : only;
}

export function endDeferral(world: World, engineer: Engineer, end: Deferral["end"]) {
  const running = runningDeferral(engineer) ?? refuse("您没有开启中的缓缴保证金");
  Object.assign(running, { endedAt: world.now(), end });
}

/** Returns the orders whose income was put aside, oldest first. */
export function deferredOrders(world: World, engineer: Engineer): OwnOrder[] {
  const { only } = deferrals(engineer);
  if (!only) return [];
  const { openedAt, endedAt = world.now(), target } = only;
  let missing = toCents(target);
  return ordersOf(world, engineer)
    .filter(
      (order) => order.job.stage === "paid" && settledAt(order) >= openedAt && settledAt(order) <= endedAt,
    )
    .toSorted((one, other) => settledAt(one).getTime() - settledAt(other).getTime())
    .filter((order) => {
      const isNeeded = missing > 0;
      missing -= toCents(payoutOf(world, order));
      return isNeeded;
    });
}

/** Returns the orders whose income is missing in the wallet, because it was put aside. */
export const ordersPutAside = (world: World, engineer: Engineer) =>
  deferrals(engineer).only?.end === "givenUp" ? [] : deferredOrders(world, engineer);

/**
 * Returns how much of an order's income was put aside. The last order usually earns more than was missing; when the
 * deferral is complete, `completeDeferral` books the rest to the wallet.
 */
export function amountPutAside(world: World, engineer: Engineer, order: OwnOrder): string {
  const payout = payoutOf(world, order);
  const { only } = deferrals(engineer);
  if (only?.end !== "complete") return payout;
  const orders = deferredOrders(world, engineer);
  const earlier = orders.slice(0, orders.indexOf(order)).map((one) => payoutOf(world, one));
  const missing = subtractMoney(only.target, ...earlier);
  return toCents(missing) < toCents(payout) ? missing : payout;
}

export function deferralFigures(world: World, engineer: Engineer) {
  const running = runningDeferral(engineer);
  const held = running
    ? addMoney(...deferredOrders(world, engineer).map((order) => payoutOf(world, order)))
    : "0.00";
  return { held, missing: subtractMoney(running?.target, held) };
}
