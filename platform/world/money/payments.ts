import { randomUUID } from "node:crypto";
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

export const tradeStatus = (payment?: Payment) => (payment?.paidAt ? "TRADE_SUCCESS" : "WAIT_BUYER_PAY");
