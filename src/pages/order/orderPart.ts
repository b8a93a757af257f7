import { computed } from "vue";
import { $apis } from "@/apis";
import type { OrderDetail } from "@/apis/records/order";
import { useRevocableRecord } from "@/common/revocableRecord";
import { onShow, usePage } from "@/kit";
import { $store } from "@/store";
import { knownOrder } from "./orderCache";

/**
 * Returns the record that loads the calling page's order: the order in its query, or else the one whose page was opened
 * last. `isKnown` returns whether an order that the phone already knows contains what the page shows, because lists leave
 * out most of an order. If so, that is shown until the answer.
 */
export function usePageOrder(isKnown: (order: OrderDetail) => unknown) {
  const { orderNo = $store.state.orderDetail.orderDetail?.wmxOrderNo ?? "" } = usePage().options;
  const known = knownOrder(orderNo)?.answer;
  return useRevocableRecord(
    async () => (await $apis.getOrderDetail({ orderNo })).data,
    known && isKnown(known.orderDetail) ? known : undefined,
  );
}

/** Loads the calling page's order whenever the page is shown, for a page that shows only `part` of it. */
export function useOrderPart(part: keyof OrderDetail) {
  const order = usePageOrder((known) => known[part]);
  onShow(order.reload);
  return { ...order, record: computed(() => order.record.value?.orderDetail) };
}
