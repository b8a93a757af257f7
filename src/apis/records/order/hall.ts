import type { ServerList } from "../../serverList";
import type { NumberLike, ServerRecord } from "../../types";
import type { Flag, RedirectTarget } from "../common";
import type { OrderCommon } from "./common";
import type { OrderProduct } from "./products";

/** An order in a list of the hall. */
export interface HallOrder extends OrderCommon {
  orderNo: string;
  /** Whether the order has a fixed price. The app reads this only in lists that contain several kinds of orders. */
  isGrabOrder?: Flag;
  /** Whether this engineer has been chosen for the order. */
  isGrabbed?: Flag;
  /** The price as text, "待报价" if engineers propose the price, or "已报价" after this engineer has made an offer. */
  payOut?: string;
  /** The price that the engineer has offered; missing if there is no offer. */
  amount?: NumberLike;
  canEditOffer?: Flag;
  productImg?: ServerList<string> | string;
  /** Service category, 1 to 14. */
  categoryNum?: NumberLike;
  /** In a list of orders near another one: the distance to that order in kilometres. */
  orderDistance?: NumberLike;

  /** Id and price of the merchant's proposal. Set on exclusive orders. */
  bargainId?: NumberLike;
  bargainAmount?: NumberLike;
  /** The merchant's reply to the engineer's offer: a proposal with another price (`amount`). */
  negotiateInfo?: { id: NumberLike; amount?: NumberLike };

  /** Seconds left to make an offer that counts for the campaign. */
  activityofferLeftTime?: NumberLike;
  taskFinish20261111OfferLeftTime?: NumberLike;
  redPackets?: ServerList<RedirectTarget>;

  /**
   * Set by the page of the engineer's own offers: the tab with this order, and why the order can no longer be opened.
   */
  curOfferOrderType?: string;
  hasRefuseReason?: string;
}

export interface CustomerVideo {
  cover: string;
  url: string;
}

/** All that the engineer can see of an order in the hall. */
export interface HallOrderDetail extends OrderCommon {
  category?: NumberLike;
  categoryStr?: string;
  orderTypeStr?: string;
  /** "/n" marks a line break; "--" means that there is no remark. */
  orderRemark?: string;

  fixedPayout?: NumberLike;
  minPayOut?: NumberLike;
  maxPayOut?: NumberLike;
  bargainId?: NumberLike;
  bargainAmount?: NumberLike;
  /** The engineer's present offer. */
  amount?: NumberLike;
  /** How many more offers the engineer can make today: a number or a text. */
  offerLimit?: NumberLike;
  /** The engineer's offer cards. Each allows one more offer. */
  couponDetail?: ServerRecord & { count?: NumberLike; latestValidEnd?: string };
  /** Seconds left of the limited-time campaign for offers. */
  marchOfferLeftTime?: NumberLike;

  needUpgradeDepositLevel?: Flag;
  /** The engineer has to buy parts before the visit. */
  jzPartsBuyHint?: Flag;
  partsMallHintMsg?: string;

  /** Kilometres from the engineer's home. */
  distance?: NumberLike;
  /** False if the offer can no longer be changed. */
  canEditOffer?: Flag;
  /** Videos that the customer has made of the site. */
  userVideos?: ServerList<CustomerVideo>;
  /** Which fees can be charged in addition to the price, as HTML. */
  extraFeeDesc?: string;
  /** False if the customer may not be charged anything. */
  customerSelfChargeFlag?: Flag;
  customerExtraFeeBanHint?: string;
  extraFeePicName?: string;
  ysProductInfo?: ServerList<ServerRecord>;
}

/** The hall order in the store, for the page on which the engineer makes an offer. */
export interface KeptHallOrder extends HallOrderDetail {
  orderNo: string;
  /** Number of pieces of all products together. */
  allBatch: number;
  /** Addresses of the product pictures. */
  productImage: string[];
  productInfo: OrderProduct[];
  userPics: string[];
  userVideos: CustomerVideo[];
  ysProductInfo: ServerRecord[];
}
