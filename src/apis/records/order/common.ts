import type { ServerList } from "../../serverList";
import type { NumberLike } from "../../types";
import type { OrderProduct } from "./products";

/** GCJ-02. */
export interface Titude {
  lat?: NumberLike;
  long?: NumberLike;
}

/** What a partner shop promised the customer: a fixed hour, or the day after the goods arrive. */
export type PartnerPromise = "appoint" | "quickInstall";

/** Campaigns told on an order's card: for a quick offer, for a quick finish, for engineers who come back. */
export type ActivityTip = "offer" | "finish" | "returnEngineer";

/** What the hall and the engineer's own lists say alike of an order. */
export interface OrderCommon {
  /** 0 repair, 1 installation, 2 measuring. */
  orderType?: NumberLike;
  /** Flag names by group; the group (`a` to `d`) gives the look. */
  orderFlags?: Record<string, ServerList<string>>;
  partnerPromise?: PartnerPromise;
  activityTips?: ServerList<ActivityTip>;
  address?: string;
  /** When the customer wants the visit, as a text. */
  customerExpectedTime?: string;
  productInfo?: ServerList<OrderProduct>;
  /** Pictures that the customer sent in. */
  userPics?: ServerList<string>;
  customerTitude?: Titude;
  relativeMeasureOrderNo?: string;
}
