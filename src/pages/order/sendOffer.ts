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
  /** Called after the offer was made. */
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
  // The order as loaded by the page, or after the last attempt without an answer.
  known: async () => ({ amount: order()?.amount, canEditOffer: order()?.canEditOffer }),
  wasReceived: async ({ amount }: Offer, before: HallOrderDetail = {}) =>
    (await reload()) ? hasOfferArrived(amount, before, order() ?? {}) : undefined,
  // The offer was made, even if updating its card in the hall fails.
  after: () => refreshOfferCard(orderNo).catch(() => {}),
  done: "报价成功",
  next,
});
