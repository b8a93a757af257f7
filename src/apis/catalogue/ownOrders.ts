import { getCurrentPages } from "@/kit/pages/stack";
import { post } from "../endpoint";
import type { JsonText, Paging } from "../records/common";
import type { Operates, Order, OrderDetail } from "../records/order";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";
import type { WriteOffInfo } from "./completion";

/** Other pages renew these figures too, and are not to be covered by a mask. */
const maskInHall = (loadingTitle: string) => () => ({
  loading: getCurrentPages().at(-1)?.route.includes("/order/task") ?? false,
  loadingTitle,
});

/** One `<tab key>Count` for each tab. */
export const getTaskCountsApi = post<void, Record<string, NumberLike>>(
  "/tvd/apporder/getTaskCounts",
  maskInHall("任务类型请求中"),
);

/** Besides these fields, the keys of the tab's active filters. */
export const getOrderTaskList = post<
  Paging & { taskType: string; [filter: string]: NumberLike },
  { tasks: ServerList<Order> }
>("/tvd/apporder/orderTaskList", maskInHall("任务列表请求中"));

/** Accepts an order that was dispatched to the engineer. */
export const acceptOrder = post<{ orderNo: string }>("/tvd/apporder/acceptOrder", {
  loading: true,
  loadingTitle: "接单中",
});

type Period = JsonText<[first: string, last: string]>;

export interface OrderSearch {
  /** A status or another list key. */
  orderTypeLimit?: string;
  type?: string;
  subType?: string;
  keyword?: string;
  orderNo?: string;
  mobile?: string;
  customerName?: string;
  /** One status or several. */
  status?: NumberLike | JsonText<string[]>;
  orderType?: NumberLike;
  acceptTime?: Period;
  appointTime?: Period;
  installTime?: Period;
  finishTime?: Period;
  teamId?: NumberLike;
  groupId?: NumberLike;
  engineerId?: NumberLike;
}

export const getOrderList = post<Paging & OrderSearch, ServerList<Order>>("/tvd/apporder/orderList", {
  loading: true,
  loadingTitle: "请求中",
});

export type TaskStep = "toAppoint" | "toSignIn" | "toWriteOff";

export interface VisitPeriod {
  name: string;
  value: NumberLike;
  count?: NumberLike;
}

/** `appointTime`: a visit period while orders to visit are listed, else empty. */
export const orderTaskListApi = post<
  { day: string; taskType: TaskStep; appointTime: string },
  { tasks: ServerList<Order>; appointTimeList: ServerList<VisitPeriod> }
>("/tvd/apporder/orderTaskList");

export interface TaskDay extends Record<TaskStep, NumberLike> {
  day: string;
  /** 0 is Sunday. */
  weekDay: NumberLike;
  count: NumberLike;
}

/** `month` is empty but in month mode. */
export const orderTaskScheduleApi = post<{ timeRange: string; month: string }, ServerList<TaskDay>>(
  "/tvd/apporder/orderTaskSchedule",
);

export const getAppointOrderList = post<ServerRecord>("/tvd/apporder/appointOrderList");

export interface OrderDetailAnswer {
  orderDetail: OrderDetail;
  operates: Operates;
  /** What the completion form asks. */
  installFields?: WriteOffInfo["installFields"];
}

/** Without a mask: the page stands there with what is known already. */
export const getOrderDetail = post<{ orderNo: string }, OrderDetailAnswer>("/tvd/apporder/orderDetail");
