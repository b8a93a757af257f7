// Other engineers' prices for an order. Seeing a price costs a card.
import type { OfferEngineers } from "@/apis/catalogue";
import { refuse } from "../refusal";
import { recentPrices } from "./bidding";
import { cardsLeft, spendCard } from "./cards";
import type { Engineer } from "./engineers";
import type { Order } from "./orders";
import { slice } from "./slice";
import type { World } from "./world";

const RIVALS = [
  { engineerName: "刘师傅", finishedOrders: 326, hasDeposit: 1, hasPassedClass: 1 },
  { engineerName: "欧阳师傅", finishedOrders: 58, hasDeposit: 1, hasPassedClass: 0 },
  { engineerName: "沈师傅", finishedOrders: 4, hasDeposit: 0, hasPassedClass: 0 },
];

const seenBy = slice<Engineer, string[]>(() => []);

/**
 * Prices are matched to `RIVALS` by position. The id appends the place to the order number, so
 * order 5012 at place 2 gives 50122. It is rebuilt on each call and stays the same only while the
 * prices keep their order.
 */
const quotesOn = (order: Order) =>
  recentPrices(order).map((price, place) => ({
    ...RIVALS[place],
    id: Number(order.orderNo) * 10 + place,
    price,
  }));

/**
 * Prices not yet paid for go out as empty text. Ids are compared as text, because that is how
 * `seeQuote` stores them.
 */
export function quotesFor(world: World, engineer: Engineer, order: Order): OfferEngineers {
  const seen = seenBy(engineer);
  return {
    engineers: quotesOn(order).map(({ price, ...quote }) => ({
      ...quote,
      amount: seen.includes(String(quote.id)) ? price : "",
    })),
    seeOfferCouponDetail: cardsLeft(world, engineer, "看价卡"),
  };
}

/** Returns another engineer's price. The first time costs a card; after that the price stays visible. */
export function seeQuote(world: World, engineer: Engineer, order: Order, id: string): number {
  // An unknown id is refused here, before a card is spent.
  const quote = quotesOn(order).find((one) => String(one.id) === id) ?? refuse("该报价已撤回");
  const seen = seenBy(engineer);
  if (!seen.includes(id)) {
    // Spending comes before marking: if no card is left, the refusal keeps the id out of the seen
    // list.
    spendCard(world, engineer, "看价卡", "看价卡已用完");
    seen.push(id);
  }
  return quote.price;
}
