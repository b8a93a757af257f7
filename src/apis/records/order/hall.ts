import type { ServerList } from "../../serverList";
import type { NumberLike, ServerRecord } from "../../types";
import type { Flag, RedirectTarget } from "../common";
import type { OrderCommon } from "./common";
import type { OrderProduct } from "./products";

/** An order in the hall, before anyone has it. */
export interface HallOrder extends OrderCommon {
  orderNo: string;
  /** A fixed-price order in a list that mixes kinds. */
  isGrabOrder?: Flag;
  /** The engineer has been hired. */
  isGrabbed?: Flag;
  /** The price text; "已报价" once the engineer has made an offer. */
  payOut?: string;
  /** The engineer's own offer, on the records of offers. */
  amount?: NumberLike;
  canEditOffer?: Flag;
  productImg?: ServerList<string> | string;
  /** Service category, 1 to 14. */
  categoryNum?: NumberLike;
  /** Kilometres from the order whose neighbours are listed. */
  orderDistance?: NumberLike;

  /** Only on orders offered to this engineer alone. */
  bargainId?: NumberLike;
  bargainAmount?: NumberLike;
  /** The merchant's counter-price to the engineer's offer. */
  negotiateInfo?: ServerRecord & { id: NumberLike };

  /** Seconds left of the campaigns' offer windows. */
  activityofferLeftTime?: NumberLike;
  taskFinish20261111OfferLeftTime?: NumberLike;
  redPackets?: ServerList<RedirectTarget>;

  /** Set by the offer records: the tab that holds the record, and why it cannot be opened any more. */
  curOfferOrderType?: string;
  hasRefuseReason?: string;
}

export interface CustomerVideo {
  cover: string;
  url: string;
}

/** An order of the hall in full, as the engineer sees it before he takes it. */
export interface HallOrderDetail extends OrderCommon {
  category?: NumberLike;
  categoryStr?: string;
  orderTypeStr?: string;
  /** With "/n" for line breaks; "--" for none. */
  orderRemark?: string;

  fixedPayout?: NumberLike;
  minPayOut?: NumberLike;
  maxPayOut?: NumberLike;
  bargainId?: NumberLike;
  bargainAmount?: NumberLike;
  /** The engineer's own offer so far. */
  amount?: NumberLike;
  /** Offers left today, or a text that says so. */
  offerLimit?: NumberLike;
  /** The engineer's offer cards, each good for one more offer. */
  couponDetail?: ServerRecord & { count?: NumberLike; latestValidEnd?: string };
  /** Seconds left of the limited-time campaign. */
  marchOfferLeftTime?: NumberLike;

  needUpgradeDepositLevel?: Flag;
  /** The engineer has to buy parts beforehand. */
  jzPartsBuyHint?: Flag;
  partsMallHintMsg?: string;

  /** Kilometres from the engineer's home. */
  distance?: NumberLike;
  /** False once the offer cannot be changed any more. */
  canEditOffer?: Flag;
  /** On-site videos of the customer. */
  userVideos?: ServerList<CustomerVideo>;
  /** What may be charged beyond the price, as HTML. */
  extraFeeDesc?: string;
  /** False: the customer may not be charged at all. */
  customerSelfChargeFlag?: Flag;
  customerExtraFeeBanHint?: string;
  extraFeePicName?: string;
  ysProductInfo?: ServerList<ServerRecord>;
}

/** The detail as the app keeps it for the page on which the engineer makes his offer. */
export interface KeptHallOrder extends HallOrderDetail {
  orderNo: string;
  /** Pieces of all products together. */
  allBatch: number;
  /** The pictures of its products. */
  productImage: string[];
  productInfo: OrderProduct[];
  userPics: string[];
  userVideos: CustomerVideo[];
  ysProductInfo: ServerRecord[];
}
