import type { NumberLike } from "@/apis/types";
import { money, multiplyMoney, subtractMoney } from "@/common/money";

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
