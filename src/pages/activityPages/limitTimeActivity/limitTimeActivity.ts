import type { NumberLike } from "@/apis/types";

/** Claim states of a reward, as the servers number them. */
export const CLAIMABLE = 1;
export const CLAIMED = 2;

export interface Tier {
  /** How many invited engineers or finished orders the reward requires. */
  count: number;
  /** The reward in yuan. */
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

/** Returns the reward in yuan. Only the highest tier reached is paid. */
export const rewardFor = (tiers: readonly Tier[], done: NumberLike = 0): number =>
  tiers.findLast(({ count }) => Number(done) >= count)?.price ?? 0;

export const nextTier = (tiers: readonly Tier[], done: NumberLike = 0) =>
  tiers.find(({ count }) => Number(done) < count);

/** Returns a warning about the rewards that are lost by claiming now; undefined at the highest tier. */
export function lossByClaiming(tiers: readonly Tier[], done: NumberLike): string | undefined {
  const higher = tiers.filter(({ count }) => count > Number(done)).map(({ price }) => `${price}元`);
  if (!higher.length) return undefined;
  return `奖励只能领取一次。现在领取${rewardFor(tiers, done)}元后，即使再达成更高目标，也不能领取${higher.join("、")}奖励。`;
}
