import type { NumberLike } from "@/apis/types";
import { toCents } from "@/common/money";

/**
 * The deposit that the programmes require, in yuan. Engineers who have paid less may apply, but get no
 * orders.
 */
const NEEDED = 1000;

export const isDepositDone = (held?: NumberLike) => toCents(held) >= toCents(NEEDED);
