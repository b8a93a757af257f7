// Other engineers' offers for an order in the hall.
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { orderOf } from "../world/orders";
import { quotesFor, seeQuote } from "../world/quotes";

export default [
  answer(catalogue.getOfferEngineersApi, ({ world, engineer, body }) =>
    quotesFor(world, engineer, orderOf(world, body.orderNo)),
  ),
  answer(catalogue.seeOfferAmountApi, ({ world, engineer, body }) => ({
    offerAmount: seeQuote(world, engineer, orderOf(world, body.orderNo), String(body.offerId)),
  })),
];
