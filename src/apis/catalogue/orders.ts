import { post, postBare } from "../endpoint";
import type { Flag, JsonText, Paging } from "../records/common";
import type { Operates, Order, OrderDetail, RefundApplication, Reminder, Titude } from "../records/order";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";
import type { WriteOffInfo } from "./completion";

// The engineer's own orders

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

/** Some lists have rows of their own. */
export const getReminderListApi = post<Paging & { orderTypeLimit: "otherRemind" }, ServerList<Reminder>>(
  "/tvd/apporder/orderList",
);
export const getRefundListApi = post<Paging & OrderSearch, ServerList<RefundApplication>>(
  "/tvd/apporder/orderList",
);

/** Keys of the lists to keys of their sub-lists. */
export const overviewOrderListConfigApi = post<void, Record<string, ServerList<string>>>(
  "/tvd/apporder/overviewOrderListConfig",
  { loading: true, loadingTitle: "加载中" },
);

/** Counts by list key. */
export const orderOverview = postBare<Record<string, NumberLike>>("/tvd/apporder/orderOverview");
export const orderOverviewRemindApi = postBare<Record<string, NumberLike>>(
  "/tvd/apporder/orderOverviewRemind",
);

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

/** The engineer's teams, groups or provider's team, by his role. */
export interface TeamsInfo {
  /** An engineer's teams. */
  teams?: ServerList<Pick<Engineer, "id" | "name">>;
  /** A leader's groups. */
  groups?: ServerList<{
    groupId: NumberLike;
    groupName: string;
    groupMembers: ServerList<Pick<Engineer, "id" | "name">>;
  }>;
  /** A provider's own team. */
  teamId?: NumberLike;
  engineers?: ServerList<Pick<Engineer, "id" | "name">>;
}
export const getEngineerAllTeamsInfo = post<void, TeamsInfo>("/tvd/apporder/getEngineerAllTeamsInfo");
export const getAppointOrderList = post<ServerRecord>("/tvd/apporder/appointOrderList");

export interface PlannedOrder extends Pick<
  Order,
  "appointTime" | "engineerName" | "productInfo" | "statusDesc"
> {
  wmx_order_no: string;
  customer_name: string;
  customer_mobile: string;
  /** Regions joined by "|". */
  city: string;
  address: string;
  customerTitude: Titude;
}

export interface ServiceCalendar {
  /** The first member lists the orders of the day that was asked for. */
  appointOrders: Record<string, ServerList<PlannedOrder>>;
  /** One entry for each day of the month. */
  monthOrdersStatistics: ServerList<{ totalCount: NumberLike }>;
  engineerList: ServerList<Pick<Engineer, "id" | "name">>;
  groupList: Record<string, { groupName?: string; groupMembers: ServerList<Pick<Engineer, "id" | "name">> }>;
  orderNextOptStatusArr: ServerRecord;
}

export const serviceCalendar = post<
  { date: string; groupId?: NumberLike; engineerId?: JsonText<NumberLike[]> },
  ServiceCalendar
>("/tvd/apporder/serviceCalendar", { loading: true, loadingTitle: "数据加载中" });

/** The first point answered is the engineer's own. */
export const mapArrive = post<
  { orderNos: JsonText<string[]>; long: NumberLike; lat: NumberLike },
  ServerList<Titude & { customerName: string }>
>("/tvd/apporder/mapArrive");

export interface MapRoute {
  /** 0: found. */
  status: number;
  /** A path is "longitude,latitude" points joined by ";". */
  result: { routes: ServerList<{ steps: ServerList<{ path: string }> }> };
}

/** Points are "latitude,longitude", with "|" between waypoints. */
export const getRouteByTitude = post<
  { origin: string; destination: string; waypoints: string },
  JsonText<MapRoute>
>("/tvd/apporder/getRouteByTitude");

// One order

export interface OrderDetailAnswer {
  orderDetail: OrderDetail;
  operates: Operates;
  /** What the completion form asks. */
  installFields?: WriteOffInfo["installFields"];
}

/** Without a mask: the page stands there with what is known already. */
export const getOrderDetail = post<{ orderNo: string }, OrderDetailAnswer>("/tvd/apporder/orderDetail");
export const addServicesRemark = post<{ orderNo: string; remark: string }>("/tvd/apporder/addServicesRemark");

/** `city`: regions joined by "|". */
export const editCustomerAddressApi = post<{ orderNo: string; city: string; address: string }>(
  "/tvd/apporder/editAddress",
);

export interface OrderCourse {
  id?: NumberLike;
  title: string;
  cover: string;
  /** Address of the video or the PDF file. */
  content: string;
  /** "视频", "图文" or another kind. */
  formatDesc: string;
  isPdf: Flag;
}

export const orderCourseList = post<{ orderNo: string }, { courseList: ServerList<OrderCourse> | false }>(
  "/tvd/apporder/orderCourseList",
);

/** Records that the picture of the finished work was shared. */
export const installShowApi = post<{ orderNo: string }>("/tvd/apporder/installShow");

export interface Engineer {
  id: NumberLike;
  name: string;
  mobile: string;
}

export type DispatchCandidate = Engineer & { isGroupHeadman?: Flag };

export interface DispatchGroup {
  groupName?: string;
  members: ServerList<DispatchCandidate>;
}

/** A list for a group leader, else groups by key. */
export const getDispatchMembersInfo = post<
  { orderNo: string },
  ServerList<DispatchCandidate> | Record<string, DispatchGroup>
>("/tvd/apporder/getDispatchMembersInfo");

/** What became of an assignment or a booking; it also has to reach the partner platform. */
export interface DispatchResult {
  assignResult?: Flag;
  appointResult?: Flag;
  zaduzAssignResult: Flag;
  assignSelf: Flag;
}

export const assignEngineer = post<{ orderNo: string; mobile: string }, DispatchResult>(
  "/tvd/apporder/assignEngineer",
  { loading: true, loadingTitle: "指派中" },
);

// Calling the customer

/** The number from which the customer of this order is called. */
export const changeMobile = post<{ orderNo: string; newMobile: string }>("/tvd/apporder/changeMobile");

/** Joins two numbers by a virtual one, which is then dialled. */
export const createXBind = post<
  { caller: string; callee: string; orderNo: string },
  { virtual_mobile: string }
>("/tvd/apporder/createXBind");

/** Refuses until the customer has missed three calls in a day. */
export const getActualCustomerPhone = post<{ orderNo: string }, { customerPhone: string }>(
  "/tvd/apporder/getActualCustomerPhone",
  { loading: true, loadingTitle: "请求中" },
);
export const modifyCustomerPhoneApi = post<{ orderNo: string; phone: string }>(
  "/tvd/apporder/modifyCustomerPhone",
);
export const saveClickCallRecordApi = post<{ orderNo: string }>("/tvd/apporder/saveClickCallRecord");

export interface CallProofBody {
  orderNo: string;
  /** Object key of a screenshot of the phone's call list. */
  pic: string;
  /** What the engineer wants to do next. */
  appointFailed?: 0 | 1;
  delayAppoint?: 0 | 1;
}

export const validateCallingRecord = post<CallProofBody, { customerPhone?: string }>(
  "/tvd/apporder/validateCallingRecord",
);
