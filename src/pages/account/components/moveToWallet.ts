import type { NumberLike } from "@/apis/types";
import { toCents } from "@/common/money";
import { newRows } from "@/common/newRows";

interface Movement {
  amount: NumberLike;
  /** 2 for a withdrawal. Missing in lists that contain only withdrawals. */
  type?: NumberLike;
}

const WITHDRAWAL = 2;

/** Returns whether `records` contains a withdrawal of this amount that was not in `known` before. */
export function isWithdrawn(amount: NumberLike, records: Movement[], known: Movement[]): boolean {
  return newRows(known, records).some(
    (row) =>
      Number(row.type ?? WITHDRAWAL) === WITHDRAWAL && Math.abs(toCents(row.amount)) === toCents(amount),
  );
}
