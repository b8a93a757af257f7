import { post } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";
import type { Engineer } from "./orderTab";
import type { ExpectedVisit } from "./visits";

/** Changes the number from which the engineer calls the customer of an order. */
export const changeMobile = post<{ orderNo: string; newMobile: string }>("/tvd/apporder/changeMobile");

/** Returns the customer's real phone number. Refuses until the customer has missed three calls in a day. */
export const getActualCustomerPhone = post<{ orderNo: string }, { customerPhone: string }>(
  "/tvd/apporder/getActualCustomerPhone",
  { loading: true, loadingTitle: "请求中" },
);

export interface CallProofBody {
  orderNo: string;
  /** Object key of a screenshot of the phone's call list. */
  pic: string;
  /** 1 if the engineer wants to report next that no visit could be booked. */
  appointFailed?: 0 | 1;
  /** 1 if the engineer wants to postpone the visit next. */
  delayAppoint?: 0 | 1;
}

export const validateCallingRecord = post<CallProofBody, { customerPhone?: string }>(
  "/tvd/apporder/validateCallingRecord",
);

export interface AppointInfo extends ExpectedVisit {
  /**
   * The engineers who can make the visit: a list for service providers and dispatchers, groups for group leaders, only
   * themselves for engineers.
   */
  members: ServerList<Engineer | { groupMembers: ServerList<Engineer> }> | Omit<Engineer, "id">;
  customerName?: string;
  customerAddress?: string;
  /** The number to call. "转分机" precedes an extension. */
  mobile?: string;
  customerRealPhone?: string;
  callerMobile?: string;
  isVirtualMobile?: Flag;
  /** How many days in advance a visit can be booked. */
  appointDays?: NumberLike;
  /** The visit periods of a day, by key. */
  appointTimeConfig?: Record<string, string>;
  appointTimeoutLeft?: NumberLike;
  needScreenShots?: Flag;
  hasEffectiveCallRecord?: Flag;
  hasMakeCall?: NumberLike;
  canAppointFailed?: Flag;
  requireAppointRecordPic?: Flag;
  requireLockSizeInfo?: Flag;
  lockSizeInfo?: { pic?: string };
  readAppointNotify?: Flag;
  readChangeAppointNotify?: Flag;
  changeAppointCount?: NumberLike;
  changeAppointHintCount?: NumberLike;
  notArriveSuspendHint?: string;
  isTmallOrder?: Flag;
  tmallAsAppointedFlag?: Flag;
  tmallAsAppointedReward?: NumberLike;
  canSendToCustomerSms?: Flag;
  engineerToCustomerSms?: string;
  /** Ids of the notices that explain how to book a visit and how to postpone it. */
  appointCourseId?: NumberLike;
  suspendCourseId?: NumberLike;
  /** "已到货" if the goods have arrived. */
  logisticsState?: string;
  [more: string]: unknown;
}

export const getAppointMembersAndMobile = post<{ orderNo: string }, AppointInfo>(
  "/tvd/apporder/getAppointMembersAndMobile",
  { loading: true, loadingTitle: "获取信息中" },
);

export const appointFailed = post<{ orderNo: string; failedReason: string; remark: string }>(
  "/tvd/apporder/appointFailed",
  { loading: true, loadingTitle: "请求中" },
);

export interface AppointDay {
  date: string;
  totalCount: NumberLike;
  /** Number of orders that the engineer already has in each visit period of the day. */
  appointTimeInfo: Record<string, NumberLike>;
}

export const getMonthAppointOrderStatistics = post<
  { startTime: string; endTime: string; engineerId: NumberLike; groupId: NumberLike },
  ServerList<AppointDay>
>("/tvd/apporder/getMonthAppointOrderStatistics");
