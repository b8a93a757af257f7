import type { ActivityTip, OrderProduct, PartnerPromise } from "@/apis/records/order";
import { refuse } from "../refusal";
import type { Job } from "./ownOrders/job";
import type { World } from "./world";

/** Fixed price, open for offers, or offered to one engineer alone. */
export type OrderKind = "grab" | "offer" | "exclusive";

/** An order as its merchant placed it; what a topic knows of it stands in a `slice` of that topic. */
export interface Order {
  readonly orderNo: string;
  kind: OrderKind;
  /** 1 to 14. */
  category: number;
  /** 0 repair, 1 installation, 2 measuring. */
  type: number;
  products: OrderProduct[];
  hasPicture: boolean;
  remark: string;
  customer: Customer;
  expectedTime: string;
  /** In yuan; for an offer order the middle of what the merchant accepts. Whoever is hired gets his own price. */
  price: number;
  flags: Record<string, string[]>;
  partnerPromise?: PartnerPromise;
  activityTips: ActivityTip[];
  /** Until then an offer earns a rebate. */
  campaignUntil?: Date;
  placedAt: Date;
  /** The price proposed to one engineer alone. */
  bargain?: { id: number; engineerId: number; refused: boolean };

  /** The work on it, once an engineer has it; it has then left the hall. */
  job?: Job;
  /** The merchant no longer wants it done. */
  closed?: boolean;
}

interface Customer {
  name: string;
  mobile: string;
  district: string;
  street: string;
  /** GCJ-02. */
  lat: number;
  long: number;
}

export type Place = Pick<Customer, "lat" | "long">;

const PROVINCE_AND_CITY = ["浙江省", "杭州市"];

/** The parts that the app joins by "|". */
export const areaOf = ({ district }: Customer) => [...PROVINCE_AND_CITY, district];

export const addressOf = (customer: Customer) => areaOf(customer).join("") + customer.street;

/** GCJ-02: longitude and latitude. */
export const CITY_CENTRE = { x: 120.1551, y: 30.2741 };

export const isFree = (order: Order) => !order.job && !order.closed;

/** Nobody wants the order done any more. */
export const isClosed = (order: Order) => Boolean(order.closed) || order.job?.stage === "cancelled";

export const orderOf = (world: World, orderNo = ""): Order =>
  world.orders.find((order) => order.orderNo === orderNo) ?? refuse("没有找到该订单");

const KM_PER_DEGREE = 111.2;

/** In kilometres, right enough within a city. */
export function distanceBetween(one: Place, other: Place): number {
  const north = (one.lat - other.lat) * KM_PER_DEGREE;
  const east = (one.long - other.long) * KM_PER_DEGREE * Math.cos((one.lat * Math.PI) / 180);
  return Math.round(Math.hypot(north, east) * 10) / 10;
}

/** What a phone's address service says of a place: the nearest address that this world knows. */
export function addressNear(world: World, place: Place) {
  const [nearest] = world.orders
    .map(({ customer }) => ({ customer, away: distanceBetween(customer, place) }))
    .toSorted((a, b) => a.away - b.away);
  if (!nearest || nearest.away > 30) return {};
  const [province, city, district] = areaOf(nearest.customer);
  return { province, city, district, street: nearest.customer.street.replace(/号.*/, "号") };
}
