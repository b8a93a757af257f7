// What an engineer earns with an order, and the state of the payment.
import type { SettleDetail } from "@/apis/catalogue/settlement";
import { addMoney, multiplyMoney, subtractMoney } from "@/common/money";
import { refuse } from "../../refusal";
import { sumOf } from "../money/amounts";
import type { Order } from "../orders";
import { passedPartsFees } from "../parts";
import { slice } from "../slice";
import { timeText } from "../times";
import type { World } from "../world";
import { extraFeesOf, type ExtraFee } from "./extraFees";
import { commissionOn } from "./feeRecords";
import type { OwnOrder } from "./moves";

const settlementOf = slice<Order, { confirmedAt?: Date }>(() => ({}));

/** Returns what the engineer gets of a fee. The platform keeps a commission if the customer pays it. */
function earnedWith(order: Order, { reasonName: name, paidBy, amount }: ExtraFee) {
  const share = paidBy === "customer" ? commissionOn(order) : 0;
  if (!share) return { name, amount };
  const percent = Number((share * 100).toFixed(2));
  return {
    name: `${name}（已扣${percent}%抽佣）`,
    amount: subtractMoney(amount, multiplyMoney(amount, share)),
  };
}

/** Returns the engineer's income from an order: its price, fees, and parts. */
const earningsOf = (world: World, order: Order) => [
  { name: "订单服务费", amount: addMoney(order.price) },
  ...extraFeesOf(world, order.orderNo)
    .filter(({ status }) => status === "passed")
    .map((fee) => earnedWith(order, fee)),
  ...passedPartsFees(order),
];

export const payoutOf = (world: World, order: Order) => sumOf(earningsOf(world, order));

export const settledAt = ({ job }: OwnOrder) => job.log.at(-1)?.at ?? job.takenAt;

const needsConfirmation = (order: OwnOrder) =>
  order.job.stage === "finished" && !settlementOf(order).confirmedAt;

/** Returns the income from an order at present. */
export function priceDetail(world: World, order: OwnOrder) {
  const timeOf = (step: string) => {
    const at = order.job.log.find(({ what }) => what === step)?.at;
    return at && timeText(at);
  };
  return {
    amount: payoutOf(world, order),
    fees: earningsOf(world, order),
    productName: order.products[0]?.productTypeName,
    finishTime: timeOf("核销订单"),
    settleTime: timeOf("订单结款"),
  };
}

export function settleDetail(world: World, order: OwnOrder): SettleDetail {
  const { stage } = order.job;
  if (stage !== "finished" && stage !== "paid") refuse("订单验收通过后才能结款");
  return {
    status: stage === "paid" ? "已结款" : needsConfirmation(order) ? "确认结款" : "结款中",
    ...priceDetail(world, order),
  };
}

export function confirmSettlement(world: World, order: OwnOrder) {
  if (!needsConfirmation(order)) refuse("该订单当前不需要确认结款");
  settlementOf(order).confirmedAt = world.now();
}
