import type { NumberLike, ServerRecord } from "../../types";
import type { Flag } from "../common";

export interface TimeAxisStep {
  desc?: string;
  time?: string;
  timeoutFlag?: Flag;
  /** The order status at which this step is the current one. */
  status?: NumberLike;
  /** The step has been reached. */
  active?: Flag;
}

/** Beside these two, one `TimeAxisStep` for each step, under names of the server's choosing. */
export interface TimeAxis extends ServerRecord {
  status?: NumberLike;
  timeoutHint?: { text?: { msg?: string } };
}

/** How an order has gone so far. */
export interface OrderProgress {
  timeAxisInfo?: TimeAxis;
  /** "已超时" when the current step is overdue. */
  timeoutDesc?: string;
  /** "[2024-05-20 09:30:00] " and what happened. */
  serviceTrackHistory?: string[];
}
