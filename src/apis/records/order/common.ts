import type { ServerList } from "../../serverList";
import type { NumberLike } from "../../types";
import type { OrderProduct } from "./products";

/** A position in GCJ-02 coordinates. */
export interface Titude {
  lat?: NumberLike;
  long?: NumberLike;
}

/** The visit that a partner shop has promised: at a fixed hour, or on the day after the goods arrive. */
export type PartnerPromise = "appoint" | "quickInstall";

/** Campaigns shown on an order's card: for a quick offer, for quick work, or for returning engineers. */
export type ActivityTip = "offer" | "finish" | "returnEngineer";

/** Fields that orders have both in the hall and in the engineer's own lists. */
export interface OrderCommon {
  /** 0 repair, 1 installation, 2 measuring. */
  orderType?: NumberLike;
  /** Names of the order's flags by group. The group (`a` to `d`) decides how they look. */
  orderFlags?: Record<string, ServerList<string>>;
  partnerPromise?: PartnerPromise;
  activityTips?: ServerList<ActivityTip>;
  address?: string;
  /** When the customer wants the visit, as text. */
  customerExpectedTime?: string;
  productInfo?: ServerList<OrderProduct>;
  /** Addresses of the customer's photos. */
  userPics?: ServerList<string>;
  customerTitude?: Titude;
  relativeMeasureOrderNo?: string;
}
