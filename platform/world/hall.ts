// Lists of orders in the order hall.
import type { HallOrder } from "@/apis/records/order";
import { mayOffer, offerOf } from "./bidding";
import { serves, type Engineer } from "./engineers";
import { listIn } from "./lists";
import { orderCommon, productPicture } from "./orderRecord";
import { distanceBetween, isFree, type Order } from "./orders";
import { doesWork, isInReach } from "./serviceProfile";
import { pauseLeft } from "./hallStatus";
import { secondsUntil } from "./times";
import type { World } from "./world";

export type HallTab = "grab" | "offer" | "exclusive" | "other";

interface HallSearch {
  /**
   * Category numbers as text; `hallOrders` converts an order's category to a string before
   * comparing.
   */
  categories: string[];
  districts: string[];
  /** Sorts by price, highest first; otherwise the newest orders come first. */
  dearestFirst: boolean;
  /** Shows only orders whose merchant has asked for a new offer. */
  toOfferAgain: boolean;
}

export const SORTS = { 最新发布: "newest", 价格最高: "dearest" };

/**
 * Accepts raw request values. `orderByField` may be a single value or a list: `flat` makes both a
 * list, and a missing field simply means no sorting by price.
 */
export const readSearch = (asked: Record<string, unknown>): HallSearch => ({
  categories: listIn(asked.serviceCategoryList),
  districts: listIn(asked.serviceAreaList),
  dearestFirst: [asked.orderByField].flat().includes(SORTS.价格最高),
  toOfferAgain: Number(asked.reOffer) === 1,
});

function isInTab(order: Order, tab: HallTab, world: World, engineer: Engineer): boolean {
  // Decided before the reach check, so an order meant for this engineer shows up even outside
  // their area, until they refuse it.
  if (tab === "exclusive") return order.bargain?.engineerId === engineer.id && !order.bargain.refused;
  if (!isInReach(world, engineer, order)) return false;
  // Orders within reach whose category the engineer doesn't serve. Exclusive ones are left out, as
  // they concern only the chosen engineer.
  if (tab === "other") return order.kind !== "exclusive" && !serves(engineer, order.category);
  return order.kind === tab && doesWork(engineer, order);
}

/**
 * False without an offer by this engineer, and also once the order is taken, even if `askedAgain`
 * is still set.
 */
export const isToOfferAgain = (order: Order, engineer: Engineer) =>
  Boolean(isFree(order) && offerOf(order, engineer)?.askedAgain);

/** Returns the free orders of a tab. Fixed-price orders are missing while the engineer is paused. */
export function hallOrders(world: World, engineer: Engineer, tab: HallTab, search?: HallSearch): Order[] {
  // Worked out once, before the loop. The filter tests the order's kind rather than the tab, so a
  // pause also removes fixed-price orders from "other".
  const isPaused = Boolean(pauseLeft(world, engineer));
  const found = world.orders.filter(
    (order) => isFree(order) && isInTab(order, tab, world, engineer) && !(isPaused && order.kind === "grab"),
  );
  if (!search) return found;
  const { categories, districts, dearestFirst, toOfferAgain } = search;
  // An empty list sets no restriction. With categories ["3"] and no districts, orders of category
  // 3 pass from every district; all conditions must hold together.
  const wanted = found.filter(
    (order) =>
      (!categories.length || categories.includes(String(order.category))) &&
      (!districts.length || districts.includes(order.customer.district)) &&
      (!toOfferAgain || isToOfferAgain(order, engineer)),
  );
  // Nothing is sorted by date here: newest first relies on the order of `world.orders`. `toSorted`
  // makes a copy, so that array keeps its order.
  return dearestFirst ? wanted.toSorted((a, b) => b.price - a.price) : wanted;
}

/** Returns free orders near another one, the nearest first. */
export function ordersNear(world: World, engineer: Engineer, order: Order): Order[] {
  const distance = (near: Order) => distanceBetween(near.customer, order.customer);
  // An order has one kind, so it can't come from both tabs and appear twice. Going through
  // `hallOrders` also applies reach, served work and pauses to the neighbours.
  return (["grab", "offer"] as const)
    .flatMap((tab) => hallOrders(world, engineer, tab))
    .filter((near) => near !== order)
    .toSorted((a, b) => distance(a) - distance(b));
}

/**
 * An offer already made takes precedence over the kind. Otherwise "offer" orders hide their price,
 * while fixed-price and exclusive ones show it.
 */
function payText(order: Order, hasOffered: boolean): string {
  if (hasOffered) return "已报价";
  return order.kind === "offer" ? "待报价" : String(order.price);
}

/** Returns the card of an order in the hall. `origin` begins the addresses of its pictures. */
export function hallCard(world: World, engineer: Engineer, order: Order, origin: string): HallOrder {
  const { bargain } = order;
  const made = offerOf(order, engineer);
  const picture = productPicture(order, origin);
  // Keys for bargains and counter prices are present only when there is one. The campaign
  // countdown becomes 0 as soon as the engineer has made an offer.
  return {
    ...orderCommon(order, origin),
    orderNo: order.orderNo,
    isGrabOrder: order.kind === "grab",
    payOut: payText(order, made !== undefined),
    amount: made?.amount,
    canEditOffer: made !== undefined && isFree(order) && mayOffer(made),
    categoryNum: order.category,
    activityofferLeftTime: made ? 0 : secondsUntil(order.campaignUntil, world.now()),
    productImg: picture ? [picture] : [],
    ...(bargain && { bargainId: bargain.id, bargainAmount: order.price }),
    ...(made?.counterPrice !== undefined && { negotiateInfo: { id: made.id, amount: made.counterPrice } }),
  };
}
