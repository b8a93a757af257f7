import { getCurrentPages } from "@/kit/pages/stack";
import { post } from "../endpoint";
import type { JsonText, Paging } from "../records/common";
import type { Operates, Order, OrderDetail } from "../records/order";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";
import type { WriteOffInfo } from "./completion";

/** Shows a loading sign only in the hall: other pages load the same data in the background. */
const loadingSignInHall = (loadingTitle: string) => () => ({
  loading: getCurrentPages().at(-1)?.route.includes("/order/task") ?? false,
  loadingTitle,
});

/** Returns the number of the engineer's orders for each task type, as `<task type>Count`. */
export const getTaskCountsApi = post<void, Record<string, NumberLike>>(
  "/tvd/apporder/getTaskCounts",
  loadingSignInHall("任务类型请求中"),
);

/** Returns a page of the engineer's orders for a task type. The body also contains the keys of the active filters. */
export const getOrderTaskList = post<
  Paging & { taskType: string; [filter: string]: NumberLike },
  { tasks: ServerList<Order> }
>("/tvd/apporder/orderTaskList", loadingSignInHall("任务列表请求中"));

/** Accepts an order that was dispatched to the engineer. */
export const acceptOrder = post<{ orderNo: string }>("/tvd/apporder/acceptOrder", {
  loading: true,
  loadingTitle: "接单中",
});

type Period = JsonText<[first: string, last: string]>;

export interface OrderSearch {
  /** Key of the order list to search: a status or another key. */
  orderTypeLimit?: string;
  type?: string;
  subType?: string;
  keyword?: string;
  orderNo?: string;
  mobile?: string;
  customerName?: string;
  /** An order status, or several as JSON. */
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

/** Returns the tasks of a day. `appointTime` limits them to a visit period; it may be empty. */
export const orderTaskListApi = post<
  { day: string; taskType: TaskStep; appointTime: string },
  { tasks: ServerList<Order>; appointTimeList: ServerList<VisitPeriod> }
>("/tvd/apporder/orderTaskList");

export interface TaskDay extends Record<TaskStep, NumberLike> {
  day: string;
  /** The day of the week; 0 is Sunday. */
  weekDay: NumberLike;
  count: NumberLike;
}

/** Returns the number of tasks for each day of a time range, such as "scrollMonth". `month` may be empty. */
export const orderTaskScheduleApi = post<{ timeRange: string; month: string }, ServerList<TaskDay>>(
  "/tvd/apporder/orderTaskSchedule",
);

export const getAppointOrderList = post<ServerRecord>("/tvd/apporder/appointOrderList");

export interface OrderDetailAnswer {
  orderDetail: OrderDetail;
  operates: Operates;
  /** The questions of the completion form. */
  installFields?: WriteOffInfo["installFields"];
}

/** Returns an order. Shows no loading sign, because the page already shows what the app knows of the order. */
export const getOrderDetail = post<{ orderNo: string }, OrderDetailAnswer>("/tvd/apporder/orderDetail", {
  needs: "orderDetail",
});
