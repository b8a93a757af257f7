// Charges that customers pay at the door: for the work, for modifications, or for materials.
import { addMoney, toCents } from "@/common/money";
import { refuse } from "../../refusal";
import type { Order } from "../orders";
import { askForPayment, type Payment } from "../money/payments";
import { slice } from "../slice";
import type { World } from "../world";
import { factsOf } from "./facts";

interface Charges {
  /** Price of the modification in yuan; undefined until the engineer has entered it. */
  refitAmount?: string;
  own?: Payment;
  materials?: Payment;
  needsNoMaterials?: boolean;
}

const chargesOf = slice<Order, Charges>(() => ({}));

/** Modifications to choose from. Without a price, the engineer enters one. */
export const REFITS = [
  { key: "lockBody", name: "更换锁体", price: "50" },
  { key: "doorHole", name: "门体开孔", price: "80" },
  { key: "other", name: "其他改装", price: "" },
];

const paysWork = (order: Order) => Number(factsOf(order).baseFee) === 2;

export const customerPays = (order: Order) =>
  paysWork(order) || (Number(factsOf(order).baseFee) === 1 && Number(factsOf(order).refitFee) === 2);

const baseAmountOf = (order: Order) => (paysWork(order) ? addMoney(factsOf(order).baseMoney) : "0.00");

export function hasReceived(order: Order): boolean {
  const { refitAmount, own } = chargesOf(order);
  if (refitAmount === undefined) return false;
  return Boolean(own?.paidAt) || toCents(addMoney(baseAmountOf(order), refitAmount)) === 0;
}

/** Saves the price of the modification. If it is unchanged, the customer's payment code stays valid. */
export function recordCharge(order: Order, amount: string) {
  const charges = chargesOf(order);
  const refitAmount = addMoney(amount);
  if (refitAmount === charges.refitAmount) return;
  if (charges.own?.paidAt) refuse("客户已付款，不能再修改金额");
  Object.assign(charges, { refitAmount, own: undefined });
}

export function chargeCustomer(world: World, order: Order) {
  const charges = chargesOf(order);
  const { refitAmount } = charges;
  if (refitAmount === undefined) return refuse("请先提交收费信息");
  const baseAmount = baseAmountOf(order);
  const amount = addMoney(baseAmount, refitAmount);
  charges.own ??= askForPayment(world, { amount, purpose: `客户自费 ${order.orderNo}` });
  return { payment: charges.own, baseAmount, refitAmount };
}

/** Refuses to complete an order before the customer has paid their part. */
export function refuseUntilPaid(order: Order) {
  if (customerPays(order) && !hasReceived(order)) refuse("该订单需客户自费，请先向客户收费，到账后再核销");
}

export function chargeMaterials(world: World, order: Order, amount: string): Payment {
  const charges = chargesOf(order);
  if (charges.materials?.amount === amount) return charges.materials;
  if (charges.materials?.paidAt) refuse("客户已付款，不能再修改金额");
  if (!(toCents(amount) > 0)) refuse("请输入收费金额");
  charges.materials = askForPayment(world, { amount, purpose: `充电桩辅材 ${order.orderNo}` });
  return charges.materials;
}

export const needNoMaterials = (order: Order) => void (chargesOf(order).needsNoMaterials = true);

export const hasReceivedMaterials = (order: Order) => Boolean(chargesOf(order).materials?.paidAt);

export const areMaterialsSettled = (order: Order) =>
  hasReceivedMaterials(order) || Boolean(chargesOf(order).needsNoMaterials);
