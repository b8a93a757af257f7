/** What an engineer has earned: each order that is settled pays into his wallet. */
import type { Wallet } from "@/apis/catalogue";
import { addMoney, subtractMoney } from "@/common/money";
import { sumMovedToWallet } from "./activityIncome";
import type { Engineer } from "../engineers";
import { openFines } from "./fines";
import { boundAccounts } from "./payoutAccounts";
import { ordersOf } from "../ownOrders/lists";
import type { OwnOrder } from "../ownOrders/moves";
import { payoutOf } from "../ownOrders/settlement";
import { slice } from "../slice";
import { minutesAfter } from "../times";
import { withdrawnBy } from "./withdrawals";
import type { World } from "../world";

/** So long a customer may come back with a complaint; the order's money waits until then. */
const FEEDBACK_DAYS = 7;

/** What he has set up for his money. */
export const walletSettings = slice<Engineer, { hideWallet: 0 | 1 }>(() => ({ hideWallet: 0 }));

export const settledAt = ({ job }: OwnOrder) => job.log.at(-1)?.at ?? job.takenAt;

/** His settled orders, the newest first, by whether their money still waits. */
export function settledOrders(world: World, engineer: Engineer) {
  const frozenSince = minutesAfter(world.now(), -FEEDBACK_DAYS * 24 * 60);
  const settled = ordersOf(world, engineer).filter(({ job }) => job.stage === "paid");
  const isFrozen = (order: OwnOrder) => settledAt(order) > frozenSince;
  return { frozen: settled.filter(isFrozen), free: settled.filter((order) => !isFrozen(order)) };
}

export const payoutsOf = (world: World, orders: OwnOrder[]) =>
  addMoney(...orders.map((order) => payoutOf(world, order)));

export function walletOf(world: World, engineer: Engineer): Wallet {
  const { frozen, free } = settledOrders(world, engineer);
  const frozenBalance = payoutsOf(world, frozen);
  const enableBalance = subtractMoney(
    addMoney(payoutsOf(world, free), sumMovedToWallet(engineer)),
    withdrawnBy(engineer),
  );
  const accounts = boundAccounts(engineer);
  return {
    totalBalance: addMoney(enableBalance, frozenBalance),
    frozenBalance,
    enableBalance,
    toDeductAmount: openFines(world, engineer),
    depositCacheAmount: "0.00",
    ...walletSettings(engineer),
    alipayAndBankBothExist: Boolean(accounts.alipay && accounts.personal),
  };
}
