import { post } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export interface Quote {
  id: NumberLike;
  /** The offered price. Empty until the engineer has used a card to see it. */
  amount?: NumberLike | null;
  engineerName?: string;
  finishedOrders?: NumberLike;
  hasDeposit?: Flag;
  /** Whether the engineer who made this offer has passed the courses for the category. */
  hasPassedClass?: Flag;
}

export interface OfferEngineers {
  engineers: ServerList<Quote>;
  seeOfferCouponDetail: { count: NumberLike; latestValidEnd?: string };
}

export const getOfferEngineersApi = post<{ orderNo: string }, OfferEngineers>(
  "/tvd/apporder/getOfferEngineers",
  { loading: true, loadingTitle: "获取报价师傅中" },
);

/** Uses a card to see the price that another engineer offers. */
export const seeOfferAmountApi = post<{ orderNo: string; offerId: NumberLike }, { offerAmount: NumberLike }>(
  "/tvd/apporder/seeOfferAmount",
  { loading: true, loadingTitle: "获取报价中" },
);
