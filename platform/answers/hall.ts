// The order hall: lists, grabbing, and offers.
import * as catalogue from "@/apis/catalogue";
import { answer, type Call } from "../answer";
import { answerCounterPrice, offer, OFFER_RECORDS, offeredOrders, recentPrices } from "../world/bidding";
import { CATEGORIES, configuration } from "../world/configuration";
import { hallDetail } from "../world/hallDetail";
import {
  hallCard,
  hallOrders,
  isToOfferAgain,
  ordersNear,
  readSearch,
  SORTS,
  type HallTab,
} from "../world/hall";
import { pageOf } from "../world/lists";
import { distanceBetween, orderOf, type Order } from "../world/orders";
import { pauseLeft, warningOf } from "../world/hallStatus";
import { answerBargain, freeOrder, grab } from "../world/taking";

/**
 * The body is left open because the tabs send different fields; readSearch and pageOf pick out
 * what they need.
 */
type Asked = Pick<Call<void>, "world" | "engineer" | "origin"> & { body: Record<string, unknown> };

/**
 * Gives one card per order in the same sequence, which the nearby list relies on to match cards
 * with orders by index.
 */
const cards = ({ world, engineer, origin }: Asked, orders: Order[]) =>
  orders.map((order) => hallCard(world, engineer, order, origin));

/** Returns one page of a tab. With an order number, returns only that order, or nothing if it has left the hall. */
function list(asked: Asked, tab: HallTab) {
  const { world, engineer, body } = asked;
  // The tab and the search apply before the order number below, so an order in another tab is not
  // found.
  const found = hallOrders(world, engineer, tab, readSearch(body));
  // An order number skips paging; otherwise an order beyond the requested page would seem to have
  // left the hall.
  const orders = body.orderNo ? found.filter(({ orderNo }) => orderNo === body.orderNo) : pageOf(found, body);
  return { orders: cards(asked, orders) };
}

/**
 * Sent with every reply of the lesson call; showSmallClass carries the setting that says whether
 * to show it.
 */
const LESSON = {
  question: "客户说的上门时间我赶不上，可以先抢单再改约吗？",
  answer: "不建议。改约会影响您的时效分，请选择能按时上门的订单。",
  tip: "订单卡片上的时间是客户期望的上门时间，抢单前请先核对。",
};

/**
 * The count of orders to offer again runs over all orders in the world, not just the page shown.
 * In the filter settings, names are keys: a category without a name uses its id, and repeated
 * districts merge, so three orders in two districts give two entries. For bargains and counter
 * prices, only 1 or "1" agrees; anything else, even text that is not a number, counts as a
 * refusal.
 */
export default [
  answer(catalogue.getCareFreeOrderList, (asked) => ({
    ...list(asked, "grab"),
    closeCareFreeLeftTime: pauseLeft(asked.world, asked.engineer),
  })),
  answer(catalogue.getOfferOrderList, (asked) => ({
    ...list(asked, "offer"),
    reOfferOrderCount: asked.world.orders.filter((order) => isToOfferAgain(order, asked.engineer)).length,
  })),
  answer(catalogue.getExclusiveBargainList, (asked) => list(asked, "exclusive")),
  answer(catalogue.getOtherCategoryOrders, (asked) => list(asked, "other")),
  answer(catalogue.getOrderInfoApi, (asked) => cards(asked, [orderOf(asked.world, asked.body.orderNo)])),
  answer(catalogue.getOfferOrderDetailApi, ({ world, engineer, origin, body }) =>
    hallDetail(world, engineer, freeOrder(world, engineer, body.orderNo), origin),
  ),
  answer(catalogue.queryNearOrdersApi, (asked) => {
    // The order around which the search runs; its customer is also the point from which distances
    // are measured.
    const centre = orderOf(asked.world, asked.body.orderNo);
    // Paged before cards are made, so cards and distances are worked out only for the orders on
    // the page.
    const near = pageOf(ordersNear(asked.world, asked.engineer, centre), asked.body);
    // The card at an index belongs to the order at the same index in near. Sorting or filtering
    // the cards before this step would attach distances to the wrong orders.
    return {
      orders: cards(asked, near).map((card, index) => ({
        ...card,
        orderDistance: distanceBetween(near[index].customer, centre.customer),
      })),
    };
  }),

  answer(catalogue.getOfferOrderListConfigApi, ({ world, engineer }) => ({
    serviceCategoryList: Object.fromEntries(
      engineer.profile.serviceCategoryList.map((id) => [CATEGORIES[id] ?? id, id]),
    ),
    serviceAreaList: Object.fromEntries(
      world.orders.map(({ customer }) => [customer.district, customer.district]),
    ),
    orderByList: SORTS,
  })),
  answer(catalogue.getSmallClassNoticeApi, ({ world }) => ({
    showSmallClass: configuration(world).showsLesson,
    smallClassContent: [LESSON],
  })),
  answer(catalogue.get2026SpringActivityBroadcastApi, ({ world }) => ({
    list: configuration(world).broadcast,
  })),

  answer(catalogue.queryServiceBlackInfoApi, ({ world, engineer }) => warningOf(world, engineer)),

  answer(catalogue.getRecommendedPriceInfoApi, ({ world, body }) => ({
    openOffer: true,
    recommendedPrices: recentPrices(orderOf(world, body.orderNo)).map((price) => ({ price })),
  })),
  answer(catalogue.grabOrder, ({ world, engineer, body }) => grab(world, engineer, body.orderNo)),
  answer(catalogue.orderOfferApi, ({ world, engineer, body }) =>
    offer(world, engineer, body.orderNo, Number(body.amount), body.comment),
  ),
  answer(catalogue.reviewExclusiveBargain, ({ world, engineer, body }) =>
    answerBargain(world, engineer, Number(body.id), Number(body.agree) === 1),
  ),

  answer(catalogue.offerOrderListConfigApi, () => ({
    tabConfig: Object.entries(OFFER_RECORDS).map(([key, name]) => ({ key, name })),
  })),
  answer(catalogue.offerOrderListApi, (asked) => ({
    list: cards(asked, offeredOrders(asked.world, asked.engineer, asked.body.type)),
  })),
  answer(catalogue.reviewOfferNegotiateApi, ({ world, engineer, body }) =>
    answerCounterPrice(world, engineer, Number(body.id), Number(body.agree) === 1),
  ),
];
