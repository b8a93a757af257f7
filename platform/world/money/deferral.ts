/** A deposit that is not paid at once: what an engineer's orders earn is put aside until it is complete. */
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
  /** To be put aside. */
  readonly target: string;
  endedAt?: Date;
  /** Complete, it has become a deposit; given up, its money is back in the wallet. */
  end?: "complete" | "givenUp";
}

const deferrals = slice<Engineer, { only?: Deferral }>(() => ({}));

/** Each engineer has one chance. */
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

/** The orders that have paid into it, the oldest first. */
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

/** Those whose money is not in the wallet. */
export const ordersPutAside = (world: World, engineer: Engineer) =>
  deferrals(engineer).only?.end === "givenUp" ? [] : deferredOrders(world, engineer);

/**
 * What an order has paid into the deferral. The last one brings more than is missing, and once the deferral is complete
 * the rest has a booking of its own.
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
