import { randomUUID } from "node:crypto";
import { refuse } from "../../refusal";
import { slice } from "../slice";
import type { World } from "../world";

/** An amount that a customer, a merchant or an engineer has to pay. The key identifies it. */
export interface Payment {
  key: string;
  /** The amount to pay, in yuan. */
  amount: string;
  purpose: string;
  paidAt?: Date;
  /** Runs once when the payment arrives. */
  onPaid?(): void;
}

/** All payments, also those not paid yet, newest first. */
export const payments = slice<World, Payment[]>(() => []);

export function askForPayment(world: World, asked: Pick<Payment, "amount" | "purpose" | "onPaid">): Payment {
  const payment = { key: randomUUID(), ...asked };
  payments(world).unshift(payment);
  return payment;
}

export const findPayment = (world: World, key?: string) => payments(world).find((one) => one.key === key);

/** Marks a payment as paid. A second call for the same key changes nothing. */
export function pay(world: World, key: string): Payment | undefined {
  const payment = findPayment(world, key);
  if (payment && !payment.paidAt) {
    payment.paidAt = world.now();
    payment.onPaid?.();
  }
  return payment;
}

/** Returns the text with which the app opens Alipay to pay for a purchase. */
export function alipayOrder(world: World, token?: string): string {
  const { key, amount } = findPayment(world, token) ?? refuse("支付已失效，请重新发起");
  return `alipays://platformapi/startapp?out_trade_no=${key}&total_amount=${amount}`;
}

export const tradeStatus = (payment?: Payment) => (payment?.paidAt ? "TRADE_SUCCESS" : "WAIT_BUYER_PAY");
