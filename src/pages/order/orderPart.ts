import { $apis } from "@/apis";
import type { OrderDetail } from "@/apis/records/order";
import { useRevocableRecord } from "@/common/revocableRecord";
import { onShow, usePage } from "@/kit";
import { $store } from "@/store";
import { knownOrder } from "./orderCache";

/**
 * Loads the calling page's order, for a page that shows only `part` of it: the order in its query, or else the one whose
 * page was opened last. If the phone already knows this part, that is shown until the answer.
 */
export function useOrderPart(part: keyof OrderDetail) {
  const { orderNo = $store.state.orderDetail.orderDetail?.wmxOrderNo ?? "" } = usePage().options;
  const known = knownOrder(orderNo)?.answer.orderDetail;
  const order = useRevocableRecord(
    async () => (await $apis.getOrderDetail({ orderNo })).data.orderDetail,
    known?.[part] ? known : undefined,
  );
  onShow(order.reload);
  return order;
}
