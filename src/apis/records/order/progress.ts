import type { ServerList } from "../../serverList";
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

/** A step as the app shows it; the latest comes first. */
export interface ProgressStep {
  desc: string;
  time: string;
  /** It came late. */
  timeout: boolean;
  /** What the servers say of the present step. */
  timeDesc: string;
}

/** How an order has gone so far. */
export interface OrderProgress {
  timeAxisInfo?: TimeAxis;
  /** "已超时" when the current step is overdue. */
  timeoutDesc?: string;
  /** "[2024-05-20 09:30:00] " and what happened. */
  serviceTrackHistory?: ServerList<string>;
}
