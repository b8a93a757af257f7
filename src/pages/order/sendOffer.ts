import { $apis } from "@/apis";
import type { HallOrderDetail } from "@/apis/records/order";
import { refreshOfferCard } from "./keptHallOrder";
import { hasOfferArrived } from "./orderFate";

interface Given {
  orderNo: string;
  /** Returns the order as last loaded. */
  order(): HallOrderDetail | undefined;
  /** Reloads the order; returns false if that failed. */
  reload(): Promise<boolean>;
  /** Continues after the offer was made, for example by closing the page. */
  next(): unknown;
}

interface Offer {
  amount: string;
  comment?: string;
}

/**
 * Makes or changes an offer: options for `useSubmit` or `createSubmit`. An offer can be changed only once, so no change
 * may be used up without the engineer's knowledge.
 */
export const offerStep = ({ orderNo, order, reload, next }: Given) => ({
  send: (offer: Offer) => $apis.orderOfferApi({ orderNo, ...offer, serviceGuarantee: 1 }),
  // Compare with the order as last loaded: by the page, or after an attempt whose answer was lost.
  known: async () => ({ amount: order()?.amount, canEditOffer: order()?.canEditOffer }),
  wasReceived: async ({ amount }: Offer, before: HallOrderDetail = {}) =>
    (await reload()) ? hasOfferArrived(amount, before, order() ?? {}) : undefined,
  // Ignore failures to update the order's card in the hall: the offer was made anyway.
  after: () => refreshOfferCard(orderNo).catch(() => {}),
  done: "报价成功",
  next,
});
