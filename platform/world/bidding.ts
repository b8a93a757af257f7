// Offers that engineers make for orders, and the merchant's answers.
import { refuse } from "../refusal";
import { spendCard } from "./cards";
import type { Engineer } from "./engineers";
import { isClosed, isFree, orderOf, type Order } from "./orders";
import { isAssignedTo, startJob } from "./ownOrders/moves";
import { notifyAbout } from "./ownOrders/news";
import { slice } from "./slice";
import { hallStatusOf } from "./hallStatus";
import { freeOrder, refuseIfLimited, TOO_LATE } from "./taking";
import type { World } from "./world";

/** An engineer's offer for an order, with the merchant's answer. */
export interface Offer {
  id: number;
  engineerId: number;
  amount: number;
  comment: string;
  at: Date;
  changesLeft: number;
  /** Another price proposed by the merchant, until the engineer has answered. */
  counterPrice?: number;
  /** Whether the merchant has asked for a new offer. */
  askedAgain?: boolean;
}

export const offersFor = slice<Order, Offer[]>(() => []);
/** Id of the world's newest offer. Never reused, even after offers were removed. */
const newest = slice((_world: World) => ({ id: 0 }));

const LOWEST_OFFER = 20;
const CHANGES = 1;

export const offerOf = (order: Order, { id }: Pick<Engineer, "id">) =>
  offersFor(order).find((offer) => offer.engineerId === id);

export const mayOffer = (offer?: Offer) => !offer || Boolean(offer.askedAgain) || offer.changesLeft > 0;

/** Returns how many orders the engineer may still bid on today. Changing an offer doesn't count. */
export function offersLeftToday(world: World, engineer: Engineer): number {
  const today = world.now().toDateString();
  const made = world.orders.filter((order) => offerOf(order, engineer)?.at.toDateString() === today);
  return Math.max(0, hallStatusOf(engineer).offersPerDay - made.length);
}

/** Returns made-up prices of similar jobs, in whole yuan: 90, 100 and 110 percent of this order's price. */
export const recentPrices = ({ price }: Order) => [0.9, 1, 1.1].map((share) => Math.round(price * share));

/** Makes an engineer's offer for an order, or changes the existing one. */
export function offer(world: World, engineer: Engineer, orderNo: string, amount: number, comment?: string) {
  const order = freeOrder(world, engineer, orderNo);
  refuseIfLimited(world, engineer);
  if (order.kind !== "offer") refuse("该订单不接受报价");
  if (!(amount >= LOWEST_OFFER)) refuse(`最低报价不可低于${LOWEST_OFFER}元`);
  const made = offerOf(order, engineer);
  if (made) {
    if (!mayOffer(made)) refuse("该订单的报价已不能修改");
    const changesLeft = made.askedAgain ? CHANGES : made.changesLeft - 1;
    // Changing only the price keeps the message to the merchant.
    if (comment !== undefined) made.comment = comment;
    Object.assign(made, { amount, changesLeft, askedAgain: false, counterPrice: undefined });
    return;
  }
  if (offersLeftToday(world, engineer) === 0)
    spendCard(world, engineer, "报价卡", "今日报价次数已用完，请明天再来");
  const { id: engineerId } = engineer;
  offersFor(order).push({
    id: (newest(world).id += 1),
    engineerId,
    amount,
    comment: comment ?? "",
    at: world.now(),
    changesLeft: CHANGES,
  });
}

/** Returns the offer that the merchant wants to answer; refuses if the order is taken. */
function offerFor(order: Order, engineerId: number): Offer {
  if (!isFree(order)) refuse(TOO_LATE);
  return offerOf(order, { id: engineerId }) ?? refuse("该师傅还没有报价");
}

export function hire(world: World, orderNo: string, engineerId: number) {
  const order = orderOf(world, orderNo);
  hireFor(world, order, engineerId, offerFor(order, engineerId).amount);
  notifyAbout(world, order, "hired");
}

function hireFor(world: World, order: Order, engineerId: number, price: number) {
  order.price = price;
  startJob(world, order, engineerId);
}

export function proposePrice(world: World, orderNo: string, engineerId: number, amount: number) {
  offerFor(orderOf(world, orderNo), engineerId).counterPrice = amount;
}

/** Answers the merchant's price. Agreeing wins the order; refusing leaves the offer unchanged. */
export function answerCounterPrice(world: World, engineer: Engineer, offerId: number, agrees: boolean) {
  const order = world.orders.find((one) => offersFor(one).some(({ id }) => id === offerId));
  const made = order && offerOf(order, engineer);
  if (!made || made.id !== offerId || made.counterPrice === undefined) return refuse("该议价已失效");
  if (!isFree(order)) refuse(TOO_LATE);
  if (agrees) {
    made.amount = made.counterPrice;
    hireFor(world, order, engineer.id, made.amount);
  }
  made.counterPrice = undefined;
}

/** Lets an engineer make a new offer, because the job has changed. */
export function askForAnotherOffer(world: World, orderNo: string, engineerId: number) {
  offerFor(orderOf(world, orderNo), engineerId).askedAgain = true;
}

/** Tabs of the engineer's offer records. */
export const OFFER_RECORDS = {
  toDispatch: "待雇佣",
  hasDispatched: "已雇佣",
  dispatchOthers: "已雇佣他人",
  hasClosed: "已关闭",
};
type OfferRecordTab = keyof typeof OFFER_RECORDS;

function tabOf(order: Order, engineer: Engineer): OfferRecordTab {
  if (isClosed(order)) return "hasClosed";
  if (isAssignedTo(order, engineer)) return "hasDispatched";
  return isFree(order) ? "toDispatch" : "dispatchOthers";
}

export const offeredOrders = (world: World, engineer: Engineer, tab: string) =>
  world.orders.filter((order) => offerOf(order, engineer) && tabOf(order, engineer) === tab);
