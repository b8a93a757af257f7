import type { ServerList } from "../../serverList";
import type { NumberLike, ServerRecord } from "../../types";
import type { Flag } from "../common";
import type { OrderCommon } from "./common";
import type { OrderContact, SupportContacts } from "./contact";
import type { OrderFees, WhoPays } from "./fees";
import type { HallOrderDetail } from "./hall";
import type { OrderNotices } from "./notices";
import type { OrderParts, OwnOrderParts } from "./parts";
import type { OrderProgress } from "./progress";
import type { OrderWork } from "./work";

/** What the engineer may do with an order now: operation keys to button labels, in the order of the buttons. */
export type Operates = Record<string, string>;

/** What the lists and the detail say alike of an order that the engineer holds. */
interface OwnOrder extends OrderCommon, WhoPays, OwnOrderParts, SupportContacts {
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

  hasRepairReport?: Flag;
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

/** Told of an order before and after it is taken. */
type SinceTheHall = Pick<
  HallOrderDetail,
  | "customerExtraFeeBanHint"
  | "customerSelfChargeFlag"
  | "extraFeeDesc"
  | "extraFeePicName"
  | "jzPartsBuyHint"
  | "partsMallHintMsg"
  | "userVideos"
>;

/** One of the engineer's orders in full. */
export interface OrderDetail
  extends
    OwnOrder,
    OrderContact,
    OrderFees,
    OrderNotices,
    OrderParts,
    OrderProgress,
    OrderWork,
    SinceTheHall {
  wmxOrderNo: string;
  isPddCustomerOrder?: Flag;
  /** The first one is shown. */
  orderRemark?: ServerList<string>;
  /** The engineer's own remarks. */
  servicesRemark?: ServerList<string>;
  ysProductInfo?: ServerList<ServerRecord>;
  afterSalesComplaintId?: NumberLike;
}
