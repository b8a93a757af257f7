import type { NumberLike } from "@/apis/types";

/** Income gets a plus; an expense comes with its minus, and nothing has no sign. */
export const signedAmount = (amount: NumberLike) => (Number(amount) > 0 ? `+${amount}` : `${amount}`);
