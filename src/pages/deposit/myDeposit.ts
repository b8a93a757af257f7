import type { DepositRecord } from "@/apis/catalogue";
import { readDate } from "@/common/utils";

export const KEPT_DAYS = 45;
const DAY_MS = 24 * 3600 * 1000;

/** Whether a deposit can be asked back; the servers send the number 0 for one that is simply held. */
export function canRefund({ depositStatus, tradeTime }: DepositRecord, now: Date): boolean {
  const days = Math.trunc((now.getTime() - readDate(tradeTime).getTime()) / DAY_MS);
  return depositStatus === 0 && days >= KEPT_DAYS;
}
