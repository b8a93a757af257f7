import type { NumberLike } from "@/apis/types";
import { money, multiplyMoney, subtractMoney } from "@/common/money";

/** What the platform pays for a long way; without an answer of the servers nothing is covered and nothing is paid. */
export interface RemoteFeeSettings {
  /** Kilometres that the order's price covers. */
  minDistance?: NumberLike;
  /** For each one more. */
  oneKmPrice?: NumberLike;
}

/** Whether there is anything to apply for. */
export const isBeyond = (distance: string, { minDistance }: RemoteFeeSettings) =>
  Number(distance) > (Number(minDistance) || 0);

/** The fee in yuan; kilometres have two decimals too. */
export const remoteFeeOf = (distance: string, settings: RemoteFeeSettings): string =>
  isBeyond(distance, settings)
    ? multiplyMoney(settings.oneKmPrice, subtractMoney(distance, settings.minDistance))
    : money(0);
