import { $apis } from "@/apis";
import type { HallOrderDetail } from "@/apis/records/order";
import { isAsShown, type ReloadableRecord } from "@/common/loading";
import { refreshOfferCard } from "./keptHallOrder";
import { hasOfferArrived } from "./orderFate";

interface Given {
  orderNo: string;
  /** The order, as `useRecord` loads it. */
  hall: ReloadableRecord<HallOrderDetail>;
  /** Continues after the offer was made, for example by closing the page. */
  next(): unknown;
}

interface Offer {
  amount: string;
  comment?: string;
}

const offered = ({ amount, canEditOffer }: HallOrderDetail = {}) => ({ amount, canEditOffer });

/**
 * Makes or changes an offer: options for `useSubmit` or `createSubmit`. An offer can be changed only once, so no change
 * may be used up without the engineer's knowledge, for example after an offer on another phone.
 */
export const offerStep = ({ orderNo, hall, next }: Given) => ({
  before: () => isAsShown(hall, offered),
  send: (offer: Offer) => $apis.orderOfferApi({ orderNo, ...offer, serviceGuarantee: 1 }),
  known: async () => offered(hall.record.value),
  wasReceived: async ({ amount }: Offer, before: HallOrderDetail) =>
    (await hall.reload()) ? hasOfferArrived(amount, before, offered(hall.record.value)) : undefined,
  // Ignore failures to update the order's card in the hall: the offer was made anyway.
  after: () => refreshOfferCard(orderNo).catch(() => {}),
  done: "报价成功",
  next,
});
