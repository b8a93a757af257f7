// An engineer's wallet. Every settled order pays into it.
import type { Wallet } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";
import { addMoney, subtractMoney, toCents } from "@/common/money";
import { refuse } from "../../refusal";
import { sumMovedToWallet } from "./activityIncome";
import { book, sumOfBookings } from "./bookings";
import { deferralFigures, ordersPutAside } from "./deferral";
import type { Engineer } from "../engineers";
import { openFines } from "./fines";
import { boundAccounts } from "./payoutAccounts";
import { ordersOf } from "../ownOrders/lists";
import type { OwnOrder } from "../ownOrders/moves";
import { payoutOf, settledAt } from "../ownOrders/settlement";
import { slice } from "../slice";
import { minutesAfter } from "../times";
import { withdrawnBy } from "./withdrawals";
import type { World } from "../world";

/** Days in which customers can complain. Until then the income from the order is frozen. */
export const FEEDBACK_DAYS = 7;

/** Whether the engineer hides the balance in the app. */
export const walletSettings = slice<Engineer, { hideWallet: 0 | 1 }>(() => ({ hideWallet: 0 }));

/**
 * Returns the settled orders in three lists: `frozen` while customers can still complain, `free` when the income is
 * available in the wallet, and `putAside` when it was kept for a deposit.
 */
export function settledOrders(world: World, engineer: Engineer) {
  const frozenSince = minutesAfter(world.now(), -FEEDBACK_DAYS * 24 * 60);
  const putAside = ordersPutAside(world, engineer);
  const settled = ordersOf(world, engineer).filter(
    (order) => order.job.stage === "paid" && !putAside.includes(order),
  );
  const isFrozen = (order: OwnOrder) => settledAt(order) > frozenSince;
  return { frozen: settled.filter(isFrozen), free: settled.filter((order) => !isFrozen(order)), putAside };
}

export const payoutsOf = (world: World, orders: OwnOrder[]) =>
  addMoney(...orders.map((order) => payoutOf(world, order)));

export function walletOf(world: World, engineer: Engineer): Wallet {
  const { frozen, free } = settledOrders(world, engineer);
  const frozenBalance = payoutsOf(world, frozen);
  const enableBalance = subtractMoney(
    addMoney(payoutsOf(world, free), sumMovedToWallet(engineer), sumOfBookings(engineer)),
    withdrawnBy(engineer),
  );
  const accounts = boundAccounts(engineer);
  return {
    totalBalance: addMoney(enableBalance, frozenBalance),
    frozenBalance,
    enableBalance,
    toDeductAmount: openFines(world, engineer),
    depositCacheAmount: deferralFigures(world, engineer).held,
    ...walletSettings(engineer),
    alipayAndBankBothExist: Boolean(accounts.alipay && accounts.personal),
  };
}

/** Pays for a purchase from the wallet. Refuses if the balance is too low. */
export function payFromWallet(world: World, engineer: Engineer, name: string, amount: NumberLike) {
  if (toCents(amount) > toCents(walletOf(world, engineer).enableBalance)) refuse("当前可用余额不足");
  book(world, engineer, name, subtractMoney(0, amount));
}
