import type { NumberLike } from "@/apis/types";
import { accMul } from "./utils/numbers";

type Amount = NumberLike | null | undefined;

/**
 * An amount in whole cents, rounded on its decimal digits: 1.005 makes 101, where plain arithmetic gives 100.
 * What is no number counts as nothing.
 */
export function toCents(amount: Amount): number {
  const cents = accMul(amount ?? 0, 100);
  return Number.isFinite(cents) ? Math.sign(cents) * Math.round(Math.abs(cents)) : 0;
}

/** An amount as it is shown and sent, with two decimals: "12.30". */
export const money = (amount: Amount) => centsToMoney(toCents(amount));

export const addMoney = (...amounts: Amount[]) =>
  centsToMoney(amounts.reduce<number>((sum, amount) => sum + toCents(amount), 0));

export const subtractMoney = (amount: Amount, ...less: Amount[]) =>
  centsToMoney(toCents(amount) - toCents(addMoney(...less)));

/** Price times count, or an amount times a rate; rounded once, at the end. */
export const multiplyMoney = (amount: Amount, factor: Amount) => money(accMul(amount ?? 0, factor ?? 0));

function centsToMoney(cents: number): string {
  // A whole number of cents never lies between two texts, so this cannot round wrongly.
  return (cents / 100).toFixed(2);
}
