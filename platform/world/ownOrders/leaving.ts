// Engineers can return an order that they don't want. It is then free for others.
import { offersFor } from "../bidding";
import type { Engineer } from "../engineers";
import { removeFirst } from "../lists";
import type { Order } from "../orders";
import { pauseFixedPrice, restToday } from "../hallStatus";
import type { World } from "../world";
import { orderFor } from "./moves";

function handBack(order: Order, { id }: Engineer) {
  removeFirst(offersFor(order), ({ engineerId }) => engineerId === id);
  if (order.bargain) order.bargain.refused = true;
  order.job = undefined;
}

/** Refuses an order that was dispatched to the engineer, who then gets no fixed-price orders for a day. */
export function turnDown(world: World, engineer: Engineer, orderNo: string) {
  handBack(orderFor(world, engineer, orderNo, "turnDown"), engineer);
  pauseFixedPrice(world, engineer);
}

/** Gives up an accepted order. The engineer then gets no new orders until midnight. */
export function giveUp(world: World, engineer: Engineer, orderNo: string) {
  handBack(orderFor(world, engineer, orderNo, "giveUp"), engineer);
  restToday(world, engineer);
}
