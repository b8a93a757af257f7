import { $apis } from "@/apis";
import type { HallOrderDetail } from "@/apis/records/order";
import { refreshOfferCard } from "./keptHallOrder";
import { hasOfferArrived } from "./orderFate";

interface Given {
  orderNo: string;
  /** The order as the servers have it now. */
  order(): HallOrderDetail | undefined;
  /** Asks them for it; false when it could not be had. */
  reload(): Promise<boolean>;
  /** The offer is made. */
  next(): unknown;
}

interface Offer {
  amount: string;
  comment?: string;
}

/**
 * Makes an offer, or changes it, through `useSubmit` or `handIn`: the engineer has one change, and none may be used up
 * without his knowing.
 */
export const offerStep = ({ orderNo, order, reload, next }: Given) => ({
  send: (offer: Offer) => $apis.orderOfferApi({ orderNo, ...offer, serviceGuarantee: 1 }),
  // As it was loaded by the page, and again after each try without an answer.
  known: async () => ({ amount: order()?.amount, canEditOffer: order()?.canEditOffer }),
  wasReceived: async ({ amount }: Offer, before: HallOrderDetail = {}) =>
    (await reload()) ? hasOfferArrived(amount, before, order() ?? {}) : undefined,
  // The offer stands, whether the hall's card shows it yet or not.
  after: () => refreshOfferCard(orderNo).catch(() => {}),
  done: "报价成功",
  next,
});
