import type { OrderDetail } from "@/apis/records/order";
import type { Order } from "../orders";
import { slice } from "../slice";

/** Fields of an order's record that no rule works out here, such as its partner platform or who pays. */
export const factsOf = slice<Order, Partial<OrderDetail>>(() => ({}));

/** Its partner platform has rules of its own for visits and acceptance. */
export const isPartners = (order: Order) => factsOf(order).thirdPartyType === "TMALL";
