import { post } from "../endpoint";
import type { JsonText } from "../records/common";
import type { Order, Titude } from "../records/order";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";
import type { Engineer } from "./orderTab";

export interface PlannedOrder extends Pick<
  Order,
  "appointTime" | "engineerName" | "productInfo" | "statusDesc"
> {
  wmx_order_no: string;
  customer_name: string;
  customer_mobile: string;
  /** Names of the regions, joined by "|". */
  city: string;
  address: string;
  customerTitude: Titude;
}

export interface ServiceCalendar {
  /** The first entry contains the orders of the requested day. The others are not used. */
  appointOrders: Record<string, ServerList<PlannedOrder>>;
  /** The number of orders for each day of the month. */
  monthOrdersStatistics: ServerList<{ totalCount: NumberLike }>;
  engineerList: ServerList<Pick<Engineer, "id" | "name">>;
  groupList: Record<string, { groupName?: string; groupMembers: ServerList<Pick<Engineer, "id" | "name">> }>;
  orderNextOptStatusArr: ServerRecord;
}

export const serviceCalendar = post<
  { date: string; groupId?: NumberLike; engineerId?: JsonText<NumberLike[]> },
  ServiceCalendar
>("/tvd/apporder/serviceCalendar", { loading: true, loadingTitle: "数据加载中", needs: true });

/** Returns the positions of the customers to visit. The first one is the engineer's own position. */
export const mapArrive = post<
  { orderNos: JsonText<string[]>; long: NumberLike; lat: NumberLike },
  ServerList<Titude & { customerName: string }>
>("/tvd/apporder/mapArrive");

export interface MapRoute {
  /** 0 if a route was found. */
  status: number;
  /** The route. Each `path` is a list of "longitude,latitude" points, joined by ";". */
  result: { routes: ServerList<{ steps: ServerList<{ path: string }> }> };
}

/** Returns a route. Positions are "latitude,longitude"; `waypoints` are joined by "|". */
export const getRouteByTitude = post<
  { origin: string; destination: string; waypoints: string },
  JsonText<MapRoute>
>("/tvd/apporder/getRouteByTitude");
