import { post, postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export interface GiveUpOrder {
  orderNo: string;
  type: "reassign" | "close";
  reason: string;
  detail: string;
  /** Object keys of the pictures that support the request, joined by commas. */
  pics: string;
  /** The new time or address that the customer wants. */
  extraInfo?: string;
}

export const applyReassignOrCloseApi = post<GiveUpOrder>("/jtvd/m/order/applyReassignOrClose");

/** The second server's version of `applyReassignCloseReasonsApi`, not used by any page. */
export const applyReassignCloseReasonsApi_dis = postWithoutArgs("/jtvd/m/order/applyReassignCloseReasons");

/** Removes the order's street from the engineer's contract area. */
export const deleteContractStreetApi = post<{ orderNo: string }>("/tvd/appdata/deleteContractStreet");

export interface HandBackConfig {
  reassignReasons?: ServerList<string>;
  closeReasons: ServerList<string>;
  /** Reasons for giving an order back that don't count against the engineer. */
  noResponseReasons?: ServerList<string>;
  /** Engineers who give an order back for one of these reasons can remove its street from their contract area. */
  deleteAreaReasons?: ServerList<string>;
  reassignCount?: NumberLike;
  inResponseCount?: NumberLike;
  isTopCity?: Flag;
  city?: string;
  appointTimeConfig?: Record<string, string>;
  /** What the engineer has to enter in addition to a reason, by reason: a date or an address. */
  operationConfig?: Record<string, { extraDate?: Flag; extraAddress?: Flag }>;
}

/** Returns the reasons for which an engineer can give an order back or ask to close it. */
export const applyReassignCloseReasonsApi = post<{ orderNo: string }, HandBackConfig>(
  "/tvd/apporder/applyReassignCloseReasons",
);
