/*
 * Adds up the amounts in a list of records, whose entries may lack one.
 */
import type { NumberLike } from "@/apis/types";
import { addMoney } from "@/common/money";

export const sumOf = (parts: { amount?: NumberLike }[]) => addMoney(...parts.map(({ amount }) => amount));
