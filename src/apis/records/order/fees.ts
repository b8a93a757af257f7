import type { NumberLike } from "../../types";

/** What an order's lists tell too of who pays. */
export interface WhoPays {
  /** 1 paid through the platform, 2 the customer pays everything himself. */
  baseFee?: NumberLike;
  /** 2: the customer pays the modification himself. */
  refitFee?: NumberLike;
}

export interface OrderFees extends WhoPays {
  /** What the customer pays for the work itself. */
  baseMoney?: NumberLike;
  /** 1: ask whether the customer is charged for a modification too. */
  refitFeeHint?: NumberLike;
  /** What a good review of the shop earns, in yuan. */
  shopFiveStarReward?: NumberLike;
}
