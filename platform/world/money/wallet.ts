/** What an engineer has earned: each order that is settled pays into his wallet. */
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

/** So long a customer may come back with a complaint; the order's money waits until then. */
export const FEEDBACK_DAYS = 7;

/** What he has set up for his money. */
export const walletSettings = slice<Engineer, { hideWallet: 0 | 1 }>(() => ({ hideWallet: 0 }));

/** His settled orders, the newest first, by where their money is. */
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

/** What he buys from his wallet is his at once, or not at all. */
export function payFromWallet(world: World, engineer: Engineer, name: string, amount: NumberLike) {
  if (toCents(amount) > toCents(walletOf(world, engineer).enableBalance)) refuse("当前可用余额不足");
  book(world, engineer, name, subtractMoney(0, amount));
}
