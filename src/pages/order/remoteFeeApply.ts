import type { NumberLike } from "@/apis/types";
import { addMoney, money, multiplyMoney, subtractMoney, toCents } from "@/common/money";

/** The platform's rates for long distances. While they are not loaded, no distance is included and nothing is paid. */
export interface RemoteFeeSettings {
  /** Kilometres included in the order's price. */
  minDistance?: NumberLike;
  /** Yuan paid for each further kilometre. */
  oneKmPrice?: NumberLike;
}

/** Returns whether the distance is long enough for a fee. */
export const isBeyond = (distance: string, { minDistance }: RemoteFeeSettings) =>
  Number(distance) > (Number(minDistance) || 0);

/** Returns the fee in yuan. Distances have two decimals, like amounts, so the same functions calculate with both. */
export const remoteFeeOf = (distance: string, settings: RemoteFeeSettings): string =>
  isBeyond(distance, settings)
    ? multiplyMoney(settings.oneKmPrice, subtractMoney(distance, settings.minDistance))
    : money(0);

/**
 * Returns the distance for which the platform pays a fee; empty if no distance gives this fee, because the rates have
 * changed. Records of fees contain only the amount.
 */
export function distanceOf(fee: NumberLike | undefined, settings: RemoteFeeSettings): string {
  const further = toCents(fee) / (Number(settings.oneKmPrice) || 0) / 100;
  if (!further || !Number.isFinite(further)) return "";
  const distance = String(Number(addMoney(settings.minDistance, further.toFixed(2))));
  return remoteFeeOf(distance, settings) === money(fee) ? distance : "";
}
