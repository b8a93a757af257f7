import type { DepositRecord } from "@/apis/catalogue";
import { readDate } from "@/common/utils";

export const KEPT_DAYS = 45;
const DAY_MS = 24 * 3600 * 1000;

/** Returns whether the engineer can request a refund. State 0 (always a number) means held, no refund requested. */
export function canRefund({ depositStatus, tradeTime }: DepositRecord, now: Date): boolean {
  if (!tradeTime) return false;
  const days = Math.trunc((now.getTime() - readDate(tradeTime).getTime()) / DAY_MS);
  return depositStatus === 0 && days >= KEPT_DAYS;
}
