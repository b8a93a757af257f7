// The fee for the visit itself, which customers pay when the warranty has ended.
import type { Order } from "../orders";
import { askForPayment, type Payment } from "../money/payments";
import { isVisitCharged } from "../repairReports";
import { slice } from "../slice";
import type { World } from "../world";

const DOOR_FEE = "50.00";

const doorFeeOf = slice<Order, { payment?: Payment }>(() => ({}));

export const hasPaidForVisit = (order: Order) => Boolean(doorFeeOf(order).payment?.paidAt);

export const owesForVisit = (order: Order) => isVisitCharged(order) && !hasPaidForVisit(order);

/** Returns the payment of the visit fee. There is only one for each order, so earlier payment codes stay valid. */
export function chargeVisit(world: World, order: Order): Payment {
  const fee = doorFeeOf(order);
  fee.payment ??= askForPayment(world, { amount: DOOR_FEE, purpose: `上门费 ${order.orderNo}` });
  return fee.payment;
}
