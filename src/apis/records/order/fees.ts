import type { NumberLike } from "../../types";

/** Who pays for an order. */
export interface WhoPays {
  /** 1: paid through the platform; 2: the customer pays everything. */
  baseFee?: NumberLike;
  /** 2: the customer pays for the modification. */
  refitFee?: NumberLike;
}

export interface OrderFees extends WhoPays {
  /** What the customer pays for the work, without modifications. */
  baseMoney?: NumberLike;
  /** 1: ask the engineer whether the customer is also charged for a modification. */
  refitFeeHint?: NumberLike;
  /** Reward for a good review of the shop, in yuan. */
  shopFiveStarReward?: NumberLike;
}
