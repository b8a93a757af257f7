import type { NumberLike } from "../../types";

/** A merchant's request for a refund, which the engineer accepts or refuses. */
export interface RefundApplication {
  id: NumberLike;
  order_no: string;
  /** State of the request: "0" until the engineer has accepted or refused it. */
  status: string;
  status_desc?: string;
  create_time?: string;
  product_name?: string;
  refund_amount?: NumberLike;
  refund_reason?: string;
  refuse_reason?: string;
}
