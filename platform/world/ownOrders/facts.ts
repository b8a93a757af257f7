import type { OrderDetail } from "@/apis/records/order";
import type { Order } from "../orders";
import { slice } from "../slice";

/** Fields of an order's record that no rule works out here, such as its partner platform or who pays. */
export const factsOf = slice<Order, Partial<OrderDetail>>(() => ({}));
