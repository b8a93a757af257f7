import { post, postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export interface GiveUpOrder {
  orderNo: string;
  type: "reassign" | "close";
  reason: string;
  detail: string;
  /** Object keys joined by commas. */
  pics: string;
  /** The visit's time or address that the customer wants instead. */
  extraInfo?: string;
}

export const applyReassignOrCloseApi = post<GiveUpOrder>("/jtvd/m/order/applyReassignOrClose");

/** The second service's list; pages use `applyReassignCloseReasonsApi`. */
export const applyReassignCloseReasonsApi_dis = postWithoutArgs("/jtvd/m/order/applyReassignCloseReasons");

/** Takes the order's street out of the engineer's contract area. */
export const deleteContractStreetApi = post<{ orderNo: string }>("/tvd/appdata/deleteContractStreet");

export interface HandBackConfig {
  reassignReasons?: ServerList<string>;
  closeReasons: ServerList<string>;
  /** Reasons that are not held against the engineer. */
  noResponseReasons?: ServerList<string>;
  /** Reasons after which his contract area may lose the street. */
  deleteAreaReasons?: ServerList<string>;
  reassignCount?: NumberLike;
  inResponseCount?: NumberLike;
  isTopCity?: Flag;
  city?: string;
  appointTimeConfig?: Record<string, string>;
  /** What more a reason asks for. */
  operationConfig?: Record<string, { extraDate?: Flag; extraAddress?: Flag }>;
}

/** Reasons to ask for another engineer or for the end of the order. */
export const applyReassignCloseReasonsApi = post<{ orderNo: string }, HandBackConfig>(
  "/tvd/apporder/applyReassignCloseReasons",
);
