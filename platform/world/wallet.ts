/** What an engineer has earned: each order that is settled pays into his wallet. */
import type { Wallet } from "@/apis/catalogue";
import { addMoney } from "@/common/money";
import type { Engineer } from "./engineers";
import { ordersOf } from "./ownOrders/lists";
import { minutesAfter } from "./times";
import type { World } from "./world";

/** So long a customer may come back with a complaint; the order's money waits until then. */
const FEEDBACK_DAYS = 7;

export function walletOf(world: World, engineer: Engineer): Wallet {
  const frozenSince = minutesAfter(world.now(), -FEEDBACK_DAYS * 24 * 60);
  const paid = ordersOf(world, engineer).filter(({ job }) => job.stage === "paid");
  const sumOf = (orders: typeof paid) => addMoney(...orders.map(({ price }) => price));
  const isFrozen = ({ job }: (typeof paid)[number]) => (job.log.at(-1)?.at ?? 0) > frozenSince;
  return {
    totalBalance: sumOf(paid),
    frozenBalance: sumOf(paid.filter(isFrozen)),
    enableBalance: sumOf(paid.filter((order) => !isFrozen(order))),
    toDeductAmount: "0.00",
    depositCacheAmount: "0.00",
    hideWallet: 0,
  };
}
