import type { NumberLike } from "@/apis/types";

/** Returns the digits of a number as a whole number, and how many of them are after the decimal point. */
function decimalParts(value: NumberLike): { whole: number; places: number } {
  const [digits = "", exponent = "0"] = String(value || 0).split("e");
  const [, fraction = ""] = digits.split(".");
  return { whole: Number(digits.replace(".", "")), places: fraction.length - Number(exponent) };
}

/** Returns the exact product of two decimal numbers: 0.1 times 0.2 is 0.02. */
export function accMul(a: NumberLike, b: NumberLike): number {
  const [first, second] = [decimalParts(a), decimalParts(b)];
  return (first.whole * second.whole) / 10 ** (first.places + second.places);
}

/** Adds leading zeros, such as in "007". Returns undefined if the value is not a number. */
export function zeroFill(value: NumberLike, length: number): string | undefined {
  return Number.isNaN(Number(value)) ? undefined : String(value).padStart(length, "0");
}

/** Returns a random whole number from `startNumber` to `endNumber`, both included. */
export function getRandomNum(startNumber: number, endNumber: number): number {
  return startNumber + Math.floor(Math.random() * (endNumber - startNumber + 1));
}

export const uniqId = () => Math.round(Date.now() + Math.random() * 100000);
