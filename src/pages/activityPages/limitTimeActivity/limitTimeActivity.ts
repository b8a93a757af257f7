import type { NumberLike } from "@/apis/types";

export interface Tier {
  /** How many it takes. */
  count: number;
  /** In yuan. */
  price: number;
}

export const priceNeedList = {
  invitePrice: [
    { count: 1, price: 10 },
    { count: 3, price: 30 },
    { count: 5, price: 50 },
  ],
  orderPrice: [
    { count: 10, price: 20 },
    { count: 20, price: 50 },
    { count: 30, price: 80 },
  ],
};

/** Only the highest tier reached is paid. */
export const rewardFor = (tiers: readonly Tier[], done: NumberLike = 0): number =>
  tiers.findLast(({ count }) => Number(done) >= count)?.price ?? 0;

export const nextTier = (tiers: readonly Tier[], done: NumberLike = 0) =>
  tiers.find(({ count }) => Number(done) < count);
