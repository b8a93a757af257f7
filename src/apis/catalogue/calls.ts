import { post } from "../endpoint";
import type { Flag } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";
import type { Engineer } from "./orderTab";
import type { ExpectedVisit } from "./visits";

/** The number from which the customer of this order is called. */
export const changeMobile = post<{ orderNo: string; newMobile: string }>("/tvd/apporder/changeMobile");

/** Refuses until the customer has missed three calls in a day. */
export const getActualCustomerPhone = post<{ orderNo: string }, { customerPhone: string }>(
  "/tvd/apporder/getActualCustomerPhone",
  { loading: true, loadingTitle: "请求中" },
);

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

export interface AppointInfo extends ExpectedVisit {
  /** Who can go: all for a dispatcher, groups for a group leader, an engineer himself. */
  members: ServerList<Engineer | { groupMembers: ServerList<Engineer> }> | Omit<Engineer, "id">;
  customerName?: string;
  customerAddress?: string;
  /** The number to call, with "转分机" before an extension. */
  mobile?: string;
  customerRealPhone?: string;
  callerMobile?: string;
  isVirtualMobile?: NumberLike;
  /** How many days ahead a visit may be. */
  appointDays?: NumberLike;
  /** Periods of a day by key. */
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
  /** Notices that explain how a visit is agreed, and how it is put off. */
  appointCourseId?: NumberLike;
  suspendCourseId?: NumberLike;
  /** "已到货" once the goods are there. */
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
  /** Orders by period key. */
  appointTimeInfo: Record<string, NumberLike>;
}

export const getMonthAppointOrderStatistics = post<
  { startTime: string; endTime: string; engineerId: NumberLike; groupId: NumberLike },
  ServerList<AppointDay>
>("/tvd/apporder/getMonthAppointOrderStatistics");
