import type { ActivityTip, OrderProduct, PartnerPromise } from "@/apis/records/order";
import { refuse } from "../refusal";
import type { Job } from "./ownOrders/job";
import type { World } from "./world";

/** Fixed price, open for offers, or offered to a single engineer. */
export type OrderKind = "grab" | "offer" | "exclusive";

/** An order as the merchant placed it. Each topic keeps its own data about the order in a `slice`. */
export interface Order {
  readonly orderNo: string;
  kind: OrderKind;
  /** A key of `CATEGORIES`, 1 to 14. */
  category: number;
  /** 0 repair, 1 installation, 2 measuring. */
  type: number;
  products: OrderProduct[];
  hasPicture: boolean;
  remark: string;
  customer: Customer;
  expectedTime: string;
  /** In yuan. For offer orders, the middle of what the merchant accepts; after hiring, the agreed price. */
  price: number;
  flags: Record<string, string[]>;
  partnerPromise?: PartnerPromise;
  activityTips: ActivityTip[];
  /** Offers made before this moment earn a rebate. */
  campaignUntil?: Date;
  placedAt: Date;
  /** For exclusive orders: the merchant's proposal to one engineer to take the order at `price`. */
  bargain?: { id: number; engineerId: number; refused: boolean };

  /** The engineer's work on the order. An order with a job is no longer in the hall. */
  job?: Job;
  /** Whether the merchant has cancelled the order before an engineer took it. After that, `job.stage` says so. */
  closed?: boolean;
}

interface Customer {
  name: string;
  mobile: string;
  district: string;
  street: string;
  /** Latitude in GCJ-02, like the longitude `long`. */
  lat: number;
  long: number;
}

export type Place = Pick<Customer, "lat" | "long">;

const PROVINCE_AND_CITY = ["浙江省", "杭州市"];

/** Returns province, city and district, which the app joins by "|". */
export const areaOf = ({ district }: Customer) => [...PROVINCE_AND_CITY, district];

export const addressOf = (customer: Customer) => areaOf(customer).join("") + customer.street;

/** Longitude and latitude in GCJ-02. */
export const CITY_CENTRE = { x: 120.1551, y: 30.2741 };

export const isFree = (order: Order) => !order.job && !order.closed;

/** Returns whether the merchant or the customer has cancelled the order. */
export const isClosed = (order: Order) => Boolean(order.closed) || order.job?.stage === "cancelled";

export const orderOf = (world: World, orderNo = ""): Order =>
  world.orders.find((order) => order.orderNo === orderNo) ?? refuse("没有找到该订单");

const KM_PER_DEGREE = 111.2;

/** Returns the distance in kilometres, accurate enough within a city. */
export function distanceBetween(one: Place, other: Place): number {
  const north = (one.lat - other.lat) * KM_PER_DEGREE;
  const east = (one.long - other.long) * KM_PER_DEGREE * Math.cos((one.lat * Math.PI) / 180);
  return Math.round(Math.hypot(north, east) * 10) / 10;
}

/**
 * Returns the address at a position, like a phone's address service: the nearest address that this world knows, or {}
 * if it is more than 30 km away.
 */
export function addressNear(world: World, place: Place) {
  const [nearest] = world.orders
    .map(({ customer }) => ({ customer, away: distanceBetween(customer, place) }))
    .toSorted((a, b) => a.away - b.away);
  if (!nearest || nearest.away > 30) return {};
  const [province, city, district] = areaOf(nearest.customer);
  return { province, city, district, street: nearest.customer.street.replace(/号.*/, "号") };
}
