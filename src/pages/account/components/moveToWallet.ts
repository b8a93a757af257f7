import type { NumberLike } from "@/apis/types";
import { toCents } from "@/common/money";
import { newRows } from "@/common/newRows";

interface Movement {
  amount: NumberLike;
  /** Missing where all are withdrawals. */
  type?: NumberLike;
}

const WITHDRAWAL = 2;

/** Whether a withdrawal of this amount stands in the records and did not among those `known` before. */
export function isWithdrawn(amount: NumberLike, records: Movement[], known: Movement[]): boolean {
  return newRows(known, records).some(
    (row) =>
      Number(row.type ?? WITHDRAWAL) === WITHDRAWAL && Math.abs(toCents(row.amount)) === toCents(amount),
  );
}
