import type { NumberLike } from "@/apis/types";
import { toCents } from "@/common/money";

/** In yuan; who holds less may apply, but gets no work of this kind. */
const NEEDED = 1000;

export const isDepositDone = (held?: NumberLike) => toCents(held) >= toCents(NEEDED);
