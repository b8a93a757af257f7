import type { OrderDetail } from "@/apis/records/order";
import type { Order } from "../orders";
import { slice } from "../slice";

/** Fields of an order's record that no rule calculates, such as its partner platform or who pays. */
export const factsOf = slice<Order, Partial<OrderDetail>>(() => ({}));

/** Returns whether the order comes from the partner platform, which has its own rules for visits and acceptance. */
export const isPartners = (order: Order) => factsOf(order).thirdPartyType === "TMALL";
