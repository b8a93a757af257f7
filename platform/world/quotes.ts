/** What other engineers ask for an order, which one may see for a card. */
import type { OfferEngineers } from "@/apis/catalogue";
import { refuse } from "../refusal";
import { recentPrices } from "./bidding";
import type { Engineer } from "./engineers";
import type { Order } from "./orders";
import { slice } from "./slice";

const RIVALS = [
  { engineerName: "刘师傅", finishedOrders: 326, hasDeposit: 1, hasPassedClass: 1 },
  { engineerName: "欧阳师傅", finishedOrders: 58, hasDeposit: 1, hasPassedClass: 0 },
  { engineerName: "沈师傅", finishedOrders: 4, hasDeposit: 0, hasPassedClass: 0 },
];

const cardsOf = slice<Engineer, { left: number; seen: string[] }>(() => ({ left: 2, seen: [] }));

const quotesOn = (order: Order) =>
  recentPrices(order).map((price, place) => ({
    ...RIVALS[place],
    id: Number(order.orderNo) * 10 + place,
    price,
  }));

export function quotesFor(engineer: Engineer, order: Order): OfferEngineers {
  const { left, seen } = cardsOf(engineer);
  return {
    engineers: quotesOn(order).map(({ price, ...quote }) => ({
      ...quote,
      amount: seen.includes(String(quote.id)) ? price : "",
    })),
    seeOfferCouponDetail: { count: left, latestValidEnd: "2030-12-31" },
  };
}

/** Once seen it stays open, and costs no second card. */
export function seeQuote(engineer: Engineer, order: Order, id: string): number {
  const quote = quotesOn(order).find((one) => String(one.id) === id) ?? refuse("该报价已撤回");
  const cards = cardsOf(engineer);
  if (!cards.seen.includes(id)) {
    if (!cards.left) refuse("看价卡已用完");
    cards.left -= 1;
    cards.seen.push(id);
  }
  return quote.price;
}
