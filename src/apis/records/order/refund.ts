import type { NumberLike } from "../../types";

/** A merchant wants his money back, and the engineer has his say. */
export interface RefundApplication {
  id: NumberLike;
  order_no: string;
  /** "0" while it waits for the engineer. */
  status: string;
  status_desc?: string;
  create_time?: string;
  product_name?: string;
  refund_amount?: NumberLike;
  refund_reason?: string;
  refuse_reason?: string;
}
