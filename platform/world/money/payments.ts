import { randomUUID } from "node:crypto";
import { refuse } from "../../refusal";
import { slice } from "../slice";
import type { World } from "../world";

/** Money that a customer, a merchant or the engineer owes by a payment key. */
export interface Payment {
  key: string;
  /** In yuan. */
  amount: string;
  purpose: string;
  paidAt?: Date;
  /** What the payment brings about. */
  onPaid?(): void;
}

/** Newest first. */
export const payments = slice<World, Payment[]>(() => []);

export function askForPayment(world: World, asked: Pick<Payment, "amount" | "purpose" | "onPaid">): Payment {
  const payment = { key: randomUUID(), ...asked };
  payments(world).unshift(payment);
  return payment;
}

export const findPayment = (world: World, key?: string) => payments(world).find((one) => one.key === key);

/** A second notice for the same payment changes nothing. */
export function pay(world: World, key: string): Payment | undefined {
  const payment = findPayment(world, key);
  if (payment && !payment.paidAt) {
    payment.paidAt = world.now();
    payment.onPaid?.();
  }
  return payment;
}

/** What the app hands to Alipay for the token of a purchase. */
export function alipayOrder(world: World, token?: string): string {
  const { key, amount } = findPayment(world, token) ?? refuse("支付已失效，请重新发起");
  return `alipays://platformapi/startapp?out_trade_no=${key}&total_amount=${amount}`;
}

export const tradeStatus = (payment?: Payment) => (payment?.paidAt ? "TRADE_SUCCESS" : "WAIT_BUYER_PAY");
