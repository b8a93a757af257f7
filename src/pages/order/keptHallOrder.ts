import { $apis } from "@/apis";
import type { HallOrderDetail, KeptHallOrder } from "@/apis/records/order";
import { listOf } from "@/apis/serverList";
import { $store } from "@/store";

/** Reads an order of the hall from the servers' answer. */
export function readHallOrder(orderNo: string, detail?: HallOrderDetail): KeptHallOrder {
  if (!detail) throw { msg: "没有找到该订单" };
  const products = listOf(detail.productInfo);
  return {
    ...detail,
    orderNo,
    allBatch: products.reduce((sum, { batch }) => sum + (Number(batch) || 0), 0),
    productImage: products.flatMap(({ productImg }) => productImg || []),
    productInfo: products,
    userPics: listOf(detail.userPics),
    userVideos: listOf(detail.userVideos),
    ysProductInfo: listOf(detail.ysProductInfo),
  };
}

/** Stores an order of the hall for the page on which the engineer makes an offer. */
export function keepHallOrder(order?: Partial<KeptHallOrder>) {
  if (order) $store.commit("SET_CURRENTOFFERORDERDETAIL", order);
}

/** Updates the card of an order in the hall's lists of orders to bid on. */
export async function refreshOfferCard(orderNo: string) {
  const { data } = await $apis.getOrderInfoApi({ orderNo, type: "offer" });
  const [fresh] = listOf(data);
  for (const type of ["offer", "other"] as const) {
    const cards = $store.state.task_orderLists[type];
    const orders = cards.map((card) => (fresh && card.orderNo === orderNo ? fresh : card));
    $store.commit("SET_TASK_ORDERLISTS", { type, orders });
  }
}
