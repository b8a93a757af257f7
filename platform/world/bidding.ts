/** Offers of the engineers, and what the merchant makes of them. */
import { refuse } from "../refusal";
import { spendCard } from "./cards";
import type { Engineer } from "./engineers";
import { isClosed, isFree, orderOf, type Order } from "./orders";
import { isAssignedTo, startJob } from "./ownOrders/moves";
import { tell } from "./ownOrders/news";
import { slice } from "./slice";
import { hallStatusOf } from "./hallStatus";
import { freeOrder, refuseIfLimited, TOO_LATE } from "./taking";
import type { World } from "./world";

/** What an engineer asks for an order, and what the merchant says to it. */
export interface Offer {
  id: number;
  engineerId: number;
  amount: number;
  comment: string;
  at: Date;
  changesLeft: number;
  /** Another price that the merchant proposes, until the engineer answers it. */
  counterPrice?: number;
  /** The merchant wants another offer. */
  askedAgain?: boolean;
}

export const offersFor = slice<Order, Offer[]>(() => []);

const LOWEST_OFFER = 20;
const CHANGES = 1;

export const offerOf = (order: Order, { id }: Pick<Engineer, "id">) =>
  offersFor(order).find((offer) => offer.engineerId === id);

export const mayOffer = (offer?: Offer) => !offer || Boolean(offer.askedAgain) || offer.changesLeft > 0;

/** Changing an offer costs none of them. */
export function offersLeftToday(world: World, engineer: Engineer): number {
  const today = world.now().toDateString();
  const made = world.orders.filter((order) => offerOf(order, engineer)?.at.toDateString() === today);
  return Math.max(0, hallStatusOf(engineer).offersPerDay - made.length);
}

/** What such a job went for lately, in whole yuan. */
export const recentPrices = ({ price }: Order) => [0.9, 1, 1.1].map((share) => Math.round(price * share));

/** Makes an offer, or changes the one that was made. */
export function offer(world: World, engineer: Engineer, orderNo: string, amount: number, comment?: string) {
  const order = freeOrder(world, engineer, orderNo);
  refuseIfLimited(world, engineer);
  if (order.kind !== "offer") refuse("该订单不接受报价");
  if (!(amount >= LOWEST_OFFER)) refuse(`最低报价不可低于${LOWEST_OFFER}元`);
  const made = offerOf(order, engineer);
  if (made) {
    if (!mayOffer(made)) refuse("该订单的报价已不能修改");
    const changesLeft = made.askedAgain ? CHANGES : made.changesLeft - 1;
    // A change of the price alone keeps the message to the merchant.
    if (comment !== undefined) made.comment = comment;
    Object.assign(made, { amount, changesLeft, askedAgain: false, counterPrice: undefined });
    return;
  }
  if (offersLeftToday(world, engineer) === 0)
    spendCard(world, engineer, "报价卡", "今日报价次数已用完，请明天再来");
  const id = 1 + world.orders.reduce((count, one) => count + offersFor(one).length, 0);
  const { id: engineerId } = engineer;
  offersFor(order).push({
    id,
    engineerId,
    amount,
    comment: comment ?? "",
    at: world.now(),
    changesLeft: CHANGES,
  });
}

/** The offer to which the merchant turns. */
function offerFor(order: Order, engineerId: number): Offer {
  if (!isFree(order)) refuse(TOO_LATE);
  return offerOf(order, { id: engineerId }) ?? refuse("该师傅还没有报价");
}

export function hire(world: World, orderNo: string, engineerId: number) {
  const order = orderOf(world, orderNo);
  hireFor(world, order, engineerId, offerFor(order, engineerId).amount);
  tell(world, order, "hired");
}

function hireFor(world: World, order: Order, engineerId: number, price: number) {
  order.price = price;
  startJob(world, order, engineerId);
}

export function proposePrice(world: World, orderNo: string, engineerId: number, amount: number) {
  offerFor(orderOf(world, orderNo), engineerId).counterPrice = amount;
}

/** Agreeing to the merchant's price wins the order; a refusal leaves the offer as it was. */
export function answerCounterPrice(world: World, engineer: Engineer, offerId: number, agrees: boolean) {
  const order = world.orders.find((one) => offersFor(one).some(({ id }) => id === offerId));
  const made = order && offerOf(order, engineer);
  if (!made || made.id !== offerId || made.counterPrice === undefined) return refuse("该议价已失效");
  if (!isFree(order)) refuse(TOO_LATE);
  if (agrees) hireFor(world, order, engineer.id, made.counterPrice);
  made.counterPrice = undefined;
}

/** The job has changed, and its price with it. */
export function askForAnotherOffer(world: World, orderNo: string, engineerId: number) {
  offerFor(orderOf(world, orderNo), engineerId).askedAgain = true;
}

/** The tabs under which an engineer finds his offers again. */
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
