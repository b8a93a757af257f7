import type { HallOrder } from "@/apis/records/order";
import { refuse } from "../refusal";
import type { Engineer } from "./engineers";
import { listIn } from "./lists";
import { CITY, type Order } from "./orders";
import type { World } from "./world";

export type HallTab = "grab" | "offer" | "exclusive" | "other";

export interface HallSearch {
  categories: string[];
  districts: string[];
  /** Otherwise the newest orders come first. */
  dearestFirst: boolean;
}

export const SORTS = { 最新发布: "newest", 价格最高: "dearest" };

export const readSearch = (asked: Record<string, unknown>): HallSearch => ({
  categories: listIn(asked.serviceCategoryList),
  districts: listIn(asked.serviceAreaList),
  dearestFirst: asked.orderByField === SORTS.价格最高,
});

const isFree = (order: Order) => order.engineerId === undefined;
const isHis = (order: Order, { profile }: Engineer) =>
  profile.serviceCategoryList.includes(String(order.category));

function liesIn(order: Order, tab: HallTab, engineer: Engineer): boolean {
  if (tab === "exclusive") return order.bargain?.engineerId === engineer.id && !order.bargain.refused;
  if (tab === "other") return order.kind !== "exclusive" && !isHis(order, engineer);
  return order.kind === tab && isHis(order, engineer);
}

/** What an engineer finds on one tab of the order hall. */
export function hallOrders(world: World, engineer: Engineer, tab: HallTab, search?: HallSearch): Order[] {
  const found = world.orders.filter((order) => isFree(order) && liesIn(order, tab, engineer));
  if (!search) return found;
  const { categories, districts, dearestFirst } = search;
  const wanted = found.filter(
    (order) =>
      (!categories.length || categories.includes(String(order.category))) &&
      (!districts.length || districts.includes(order.customer.district)),
  );
  return dearestFirst ? wanted.toSorted((a, b) => b.price - a.price) : wanted;
}

export function hallCard(order: Order, engineer: Engineer): HallOrder {
  const { customer, bargain } = order;
  const offered = order.offers.some((offer) => offer.engineerId === engineer.id);
  return {
    orderNo: order.orderNo,
    isGrabOrder: order.kind === "grab",
    payOut: offered ? "已报价" : order.kind === "offer" ? "待报价" : String(order.price),
    canEditOffer: offered,
    categoryNum: order.category,
    orderType: order.type,
    orderFlags: order.flags,
    address: `${CITY}${customer.district}${customer.street}`,
    customerTitude: { lat: customer.lat, long: customer.long },
    productInfo: order.products,
    productImg: [],
    ...(bargain && { bargainId: bargain.id, bargainAmount: order.price }),
  };
}

function freeOrder(world: World, orderNo: string): Order {
  const order = world.orders.find((one) => one.orderNo === orderNo);
  return order && isFree(order) ? order : refuse("来晚啦，订单已有所属，手慢无手慢无~");
}

function refuseIfLimited({ limits, info }: Engineer) {
  if (info.isOffline) refuse("您的账号已被拉黑，不能接单");
  if ((limits.accept?.time ?? 0) > 0) refuse("您目前处于拉黑暂停接单状态");
}

/** The first to grab a fixed-price order has it. */
export function grab(world: World, engineer: Engineer, orderNo: string) {
  refuseIfLimited(engineer);
  if ((engineer.limits.grab?.time ?? 0) > 0) refuse("您目前处于限制不可抢单状态");
  const order = freeOrder(world, orderNo);
  if (order.kind !== "grab") refuse("该订单需要报价，不能直接抢单");
  order.engineerId = engineer.id;
}

/** A second offer takes the place of the first. */
export function makeOffer(
  world: World,
  engineer: Engineer,
  orderNo: string,
  amount: number,
  comment: string,
) {
  refuseIfLimited(engineer);
  const order = freeOrder(world, orderNo);
  if (order.kind !== "offer") refuse("该订单不接受报价");
  if (!(amount > 0)) refuse("请输入正确的报价金额");
  const others = order.offers.filter((offer) => offer.engineerId !== engineer.id);
  order.offers = [...others, { engineerId: engineer.id, amount, comment, at: world.now() }];
}
