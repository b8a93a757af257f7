import type { ServerList } from "../../serverList";
import type { NumberLike, ServerRecord } from "../../types";
import type { Flag } from "../common";

export interface TimeAxisStep {
  desc?: string;
  time?: string;
  timeoutFlag?: Flag;
  /** The order status at which this step is the current one. */
  status?: NumberLike;
  /** Whether the order has reached this step. */
  active?: Flag;
}

/** The steps of an order. In addition to the fields below there is a `TimeAxisStep` for each step, under any name. */
export interface TimeAxis extends ServerRecord {
  status?: NumberLike;
  timeoutHint?: { text?: { msg?: string } };
}

/** A step of the order as the app shows it. */
export interface ProgressStep {
  desc: string;
  time: string;
  /** Whether this step was taken too late. */
  timeout: boolean;
  /** A hint about the current step; empty for the others. */
  timeDesc: string;
}

/** The history of an order. */
export interface OrderProgress {
  timeAxisInfo?: TimeAxis;
  /** "已超时" when the current step is overdue. */
  timeoutDesc?: string;
  /** Events, each with its time: "[2024-05-20 09:30:00] " and what happened. */
  serviceTrackHistory?: ServerList<string>;
}
