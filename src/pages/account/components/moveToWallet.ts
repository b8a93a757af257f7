import type { NumberLike } from "@/apis/types";
import { toCents } from "@/common/money";

interface Movement {
  amount: NumberLike;
  /** Missing where all are withdrawals. */
  type?: NumberLike;
}

const WITHDRAWAL = 2;

/** Whether a withdrawal of this amount stands in the records and did not among those `known` before. */
export function isWithdrawn(amount: NumberLike, records: Movement[], known: Movement[]): boolean {
  // They have no ids, and two of one minute are alike.
  const left = known.map((row) => JSON.stringify(row));
  const isNew = (row: Movement) => {
    const place = left.indexOf(JSON.stringify(row));
    return place < 0 || !left.splice(place, 1);
  };
  return records
    .filter(isNew)
    .some(
      (row) =>
        Number(row.type ?? WITHDRAWAL) === WITHDRAWAL && Math.abs(toCents(row.amount)) === toCents(amount),
    );
}
