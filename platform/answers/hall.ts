/** The order hall: what is free, and taking it. */
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { refuse } from "../refusal";
import { CATEGORIES } from "../world/configuration";
import type { Engineer } from "../world/engineers";
import { grab, hallCard, hallOrders, makeOffer, readSearch, SORTS, type HallTab } from "../world/hall";
import { pageOf } from "../world/lists";
import type { World } from "../world/world";

/** One page of a tab; with an order number that order alone, or nothing once it has left the hall. */
function list(world: World, engineer: Engineer, tab: HallTab, body: Record<string, unknown>) {
  const found = hallOrders(world, engineer, tab, readSearch(body));
  const orders = body.orderNo ? found.filter(({ orderNo }) => orderNo === body.orderNo) : pageOf(found, body);
  return { orders: orders.map((order) => hallCard(order, engineer)) };
}

export default [
  answer(catalogue.getCareFreeOrderList, ({ world, engineer, body }) => list(world, engineer, "grab", body)),
  answer(catalogue.getOfferOrderList, ({ world, engineer, body }) => ({
    ...list(world, engineer, "offer", body),
    reOfferOrderCount: 0,
  })),
  answer(catalogue.getExclusiveBargainList, ({ world, engineer, body }) =>
    list(world, engineer, "exclusive", body),
  ),
  answer(catalogue.getOtherCategoryOrders, ({ world, engineer, body }) =>
    list(world, engineer, "other", body),
  ),

  answer(catalogue.getOfferOrderListConfigApi, ({ world }) => ({
    serviceCategoryList: Object.fromEntries(Object.entries(CATEGORIES).map(([id, name]) => [name, id])),
    serviceAreaList: Object.fromEntries(
      world.orders.map(({ customer }) => [customer.district, customer.district]),
    ),
    orderByList: SORTS,
  })),
  answer(catalogue.getSmallClassNoticeApi, () => ({ showSmallClass: false, smallClassContent: [] })),

  answer(catalogue.grabOrder, ({ world, engineer, body }) => grab(world, engineer, body.orderNo)),
  answer(catalogue.orderOfferApi, ({ world, engineer, body }) => {
    makeOffer(world, engineer, body.orderNo, Number(body.amount), body.comment ?? "");
  }),
  answer(catalogue.reviewExclusiveBargain, ({ world, engineer, body }) => {
    const order = hallOrders(world, engineer, "exclusive").find(
      ({ bargain }) => bargain?.id === Number(body.id),
    );
    if (!order?.bargain) refuse("该议价已失效");
    if (Number(body.agree) === 1) order.engineerId = engineer.id;
    else order.bargain.refused = true;
  }),
];
