import { $apis } from "@/apis";
import type { HallOrderDetail } from "@/apis/records/order";
import { useSubmit } from "@/common/submit";
import { refreshOfferCard } from "./keptHallOrder";
import { hasOfferArrived } from "./orderFate";

interface OfferForm {
  orderNo: string;
  /** The order as the servers have it now. */
  order(): HallOrderDetail | undefined;
  /** Asks them for it; false when it could not be had. */
  reload(): Promise<boolean>;
  /** The offer is made. */
  next(): unknown;
}

/** Makes an offer, or changes it: the engineer has one change, and none may be used up without his knowing. */
export function useOfferSubmit({ orderNo, order, reload, next }: OfferForm) {
  let before: HallOrderDetail = {};
  return useSubmit({
    send(amount: string, comment?: string) {
      before = { ...order() };
      return $apis.orderOfferApi({ orderNo, amount, comment, serviceGuarantee: 1 });
    },
    async hasHappened(amount) {
      return (await reload()) ? hasOfferArrived(amount, before, order() ?? {}) : undefined;
    },
    // The offer stands, whether the hall's card shows it yet or not.
    after: () => refreshOfferCard(orderNo).catch(() => {}),
    done: "报价成功",
    next,
  });
}
