import type { NumberLike } from "@/apis/types";
import { accMul } from "./utils/numbers";

type Amount = NumberLike | null | undefined;

/**
 * Returns an amount in whole cents, rounded by its decimal digits: 1.005 gives 101, where plain arithmetic gives 100.
 * Anything that is not a number gives 0.
 */
export function toCents(amount: Amount): number {
  const cents = accMul(amount ?? 0, 100);
  return Number.isFinite(cents) ? Math.sign(cents) * Math.round(Math.abs(cents)) : 0;
}

/** Returns whether there is an amount: not if it is missing or 0, also as the text "0". */
export const hasAmount = (amount: Amount): amount is NumberLike => Boolean(amount) && Number(amount) !== 0;

/** Returns an amount with two decimals, as it is shown and sent: "12.30". */
export const money = (amount: Amount) => centsToMoney(toCents(amount));

export const addMoney = (...amounts: Amount[]) =>
  centsToMoney(amounts.reduce<number>((sum, amount) => sum + toCents(amount), 0));

export const subtractMoney = (amount: Amount, ...less: Amount[]) =>
  centsToMoney(toCents(amount) - toCents(addMoney(...less)));

/** Multiplies a price by a count, or an amount by a rate, and rounds once at the end. */
export const multiplyMoney = (amount: Amount, factor: Amount) => money(accMul(amount ?? 0, factor ?? 0));

function centsToMoney(cents: number): string {
  // `toFixed` rounds correctly here, because `cents` is a whole number.
  return (cents / 100).toFixed(2);
}
