import type { NumberLike, ServerRecord } from "../types";
import type { Flag, RedirectTarget } from "./common";

/** What the engineer may do with an order now: operation keys to button labels, in the order of the buttons. */
export type Operates = Record<string, string>;

/** GCJ-02. */
export interface Titude {
  lat?: NumberLike;
  long?: NumberLike;
}

export interface OrderProduct extends ServerRecord {
  productCode?: string;
  productTypeName?: string;
  productImg?: string;
  /** How many pieces. */
  batch?: NumberLike;
  /** Door measurements that the customer sent in. */
  doorInfo?: ServerRecord;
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
  orderFlags?: Record<string, string[]>;
  partnerPromise?: PartnerPromise;
  activityTips?: ActivityTip[];
  address?: string;
  /** When the customer wants the visit, as a text. */
  customerExpectedTime?: string;
  productInfo?: OrderProduct[];
  /** Pictures that the customer sent in. */
  userPics?: string[];
  customerTitude?: Titude;
  relativeMeasureOrderNo?: string;
}

/** An order in the hall, before anyone has it. */
export interface HallOrder extends OrderCommon {
  orderNo: string;
  /** A fixed-price order in a list that mixes kinds. */
  isGrabOrder?: Flag;
  /** The engineer has been hired. */
  isGrabbed?: Flag;
  /** The price text; "已报价" once the engineer has made an offer. */
  payOut?: string;
  canEditOffer?: Flag;
  productImg?: string[] | string;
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
  redPackets?: RedirectTarget[];

  /** Set by the offer records: the tab that holds the record, and why it cannot be opened any more. */
  curOfferOrderType?: string;
  hasRefuseReason?: string;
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
  userVideos?: { cover: string; url: string }[];
  /** What may be charged beyond the price, as HTML. */
  extraFeeDesc?: string;
  /** False: the customer may not be charged at all. */
  customerSelfChargeFlag?: Flag;
  customerExtraFeeBanHint?: string;
  extraFeePicName?: string;
  ysProductInfo?: ServerRecord[];
}

/** The detail as the app keeps it for the page on which the engineer makes his offer. */
export interface KeptHallOrder extends HallOrderDetail {
  orderNo: string;
  /** Pieces of all products together. */
  allBatch: number;
  /** The pictures of its products. */
  productImage: string[];
}

/** What the lists and the detail say alike of an order that the engineer holds. */
interface OwnOrder extends OrderCommon {
  /** -1 new, 0 accepted, 1 finished, 2 cancelled, 3 dispatched, 5 appointed, 6 written off, 10 suspended. */
  status?: NumberLike;
  statusDesc?: string;
  /** Service category, 1 to 14; 1 is door locks. */
  category?: NumberLike;
  /** `TMALL`, `ZADUZ`, `PDD`, others or empty. */
  thirdPartyType?: string;

  customerName?: string;
  /** The address with its region. */
  cityAddress?: string;
  appointTime?: string;
  changeAppointTimes?: NumberLike;

  /** 1: the next step is overdue. */
  timeout?: NumberLike;
  /** Seconds until the next step is overdue. */
  nextOpLeftTime?: NumberLike;

  /** 1 paid through the platform, 2 the customer pays everything himself. */
  baseFee?: NumberLike;
  /** 2: the customer pays the modification himself. */
  refitFee?: NumberLike;

  hasRepairReport?: Flag;
  /** Old parts have to be sent back. */
  partsNeedReturn?: Flag;
}

/** A row of the engineer's own order lists. */
export interface Order extends OwnOrder {
  orderNo: string;
  wmxOrderNo?: string;
  operates?: Operates;
  /** Who does the work; service providers see the orders of all their engineers. */
  engineerName?: string;
  /** The customer or the platform has chased the order. */
  remindFlag?: Flag;
  finishFailReason?: string;
  notReturnOverSeven?: Flag;
  canEditReturnLogistics?: Flag;
}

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

/** One of the engineer's orders in full. */
export interface OrderDetail extends OwnOrder {
  wmxOrderNo: string;
  timeAxisInfo?: TimeAxis;
  /** "已超时" when the current step is overdue. */
  timeoutDesc?: string;

  /** A number, or a virtual number and its extension with "转分机" between them. */
  customerPhone?: string;
  customerRealPhone?: string;
  engineerToCustomerSms?: string;
  contactMobile?: string;
  platformUnreadOrderCount?: NumberLike;
  merchantUnreadOrderCount?: NumberLike;

  orderRemark?: string[];
  /** The engineer's own remarks. */
  servicesRemark?: string[];
  ysProductInfo?: ServerRecord[];
  /** Pictures of the work: a list, or lists by product code and field name joined by "-". */
  servicePics?: Record<string, string[]> | string[];

  baseMoney?: NumberLike;
  /** 1: ask whether the customer is charged for a modification too. */
  refitFeeHint?: NumberLike;
  isPddCustomerOrder?: Flag;

  packageNum?: NumberLike;
  partsReturnInfo?: { name?: string; mobile?: string; address?: string };
  afterSalesComplaintId?: NumberLike;

  showFiveStarMask?: Flag;
  /** The lines of the notice, or false. */
  showOrderServiceNotice?: string[] | false;
  showEmptyRunMask?: Flag;

  /** The finished work has not been shared yet. */
  firstInstallShare?: Flag;
  hasWriteOffCount?: NumberLike;
}
