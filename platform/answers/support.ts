// Calls between the engineer and people who help with an order.
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { ownOrder } from "../world/ownOrders/moves";
import { numberBetween } from "../world/ownOrders/support";

export default [
  answer(catalogue.createXBind, ({ world, engineer, body }) => {
    ownOrder(world, engineer, body.orderNo);
    return { virtual_mobile: numberBetween(body.caller, body.callee) };
  }),
];
