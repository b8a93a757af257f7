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

/** What the engineer can do with an order now: the button labels by operation key, in the order of the buttons. */
export type Operates = Record<string, string>;

/** Fields that the engineer's own orders have both in lists and on their own page. */
interface OwnOrder extends OrderCommon, WhoPays, OwnOrderParts, SupportContacts {
  /** -1 new, 0 accepted, 1 finished, 2 cancelled, 3 dispatched, 5 appointed, 6 written off, 10 suspended. */
  status?: NumberLike;
  statusDesc?: string;
  /** Service category, 1 to 14; 1 is door locks. */
  category?: NumberLike;
  /** The partner platform that the order comes from: `TMALL`, `ZADUZ`, `PDD`, others or empty. */
  thirdPartyType?: string;

  customerName?: string;
  /** The address, beginning with the region. */
  cityAddress?: string;
  appointTime?: string;
  changeAppointTimes?: NumberLike;

  /** 1: the engineer is late with the next step of the order. */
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
  /** Who does the work: service providers see the orders of all their engineers. */
  engineerName?: string;
  /** Whether the customer or the platform has asked the engineer to hurry. */
  remindFlag?: Flag;
  finishFailReason?: string;
  notReturnOverSeven?: Flag;
  canEditReturnLogistics?: Flag;
}

/** Fields that an order has both in the hall and after it was taken. */
type KeptFromHall = Pick<
  HallOrderDetail,
  | "customerExtraFeeBanHint"
  | "customerSelfChargeFlag"
  | "extraFeeDesc"
  | "extraFeePicName"
  | "jzPartsBuyHint"
  | "partsMallHintMsg"
  | "userVideos"
>;

/** One of the engineer's own orders, with all that its page shows. */
export interface OrderDetail
  extends
    OwnOrder,
    OrderContact,
    OrderFees,
    OrderNotices,
    OrderParts,
    OrderProgress,
    OrderWork,
    KeptFromHall {
  wmxOrderNo: string;
  isPddCustomerOrder?: Flag;
  /** Remarks on the order. Only the first one is shown. */
  orderRemark?: ServerList<string>;
  /** The engineer's own remarks. */
  servicesRemark?: ServerList<string>;
  ysProductInfo?: ServerList<ServerRecord>;
  afterSalesComplaintId?: NumberLike;
}
