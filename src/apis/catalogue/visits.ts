import { post } from "../endpoint";
import type { Flag, JsonText } from "../records/common";
import type { Operates } from "../records/order";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";
import type { DispatchResult, Engineer } from "./orders";

// Appointments

export interface ExpectedVisit {
  /** Day and time, or empty. */
  customerExpectedTime?: string;
  /** A key of the periods. */
  expectedPeriod?: NumberLike;
  /** 1: an earlier appointment is changed, which needs a reason. */
  reAppoint?: NumberLike;
}

export const getCustomerExpectedTime = post<{ orderNo: string }, ExpectedVisit>(
  "/tvd/apporder/getCustomerExpectedTime",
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

export interface AppointOperates {
  operates: Operates;
  /** Why an operation is not offered. */
  appointProhibitHint?: string;
  suspendProhibitHint?: string;
  packageNum?: NumberLike;
}

export const getAppointPageOperatesApi = post<{ orderNo: string }, AppointOperates>(
  "/tvd/apporder/getAppointPageOperates",
);
export const canEnterAppointApi = post<ServerRecord>("/tvd/apporder/canEnterAppoint", {
  loading: true,
  loadingTitle: "操作中",
});

/** Was the visit already agreed in the partner platform's own app? */
export const checkTmOrderThirdAppointApi = post<{ orderNo: string }, { dodAppoint: Flag }>(
  "/tvd/apporder/checkTmOrderThirdAppoint",
  { loading: true, loadingTitle: "查询中" },
);

export interface AppointBody {
  orderNo: string;
  date: string;
  /** Key of the period. */
  time: NumberLike;
  engineerName: string;
  engineerMobile: string;
  /** Code of the reason for a change. */
  reAppointReason?: NumberLike;
  lockSizeInfo?: JsonText<{ pic: string }>;
  /** Object key. */
  appointRecordPic?: string;
}

/** Books the visit, or moves it. */
export const appointOrder = post<AppointBody, DispatchResult>("/tvd/apporder/appointOrder", {
  loading: true,
  loadingTitle: "预约中",
});
export const getChangeAppointReasonsApi = post<
  { orderNo: string },
  { reasons: ServerList<{ reason: string; code: NumberLike }> }
>("/tvd/apporder/getChangeAppointReasons");
export const appointFailed = post<{ orderNo: string; failedReason: string; remark: string }>(
  "/tvd/apporder/appointFailed",
  { loading: true, loadingTitle: "请求中" },
);
export const readAppointNotifyApi = post<{ type: "appoint" | "changeAppoint" }>(
  "/tvd/apporder/readAppointNotify",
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

// Suspending, cancelling and handing back

/** `day`: how far ahead the new date may be. */
export const getDelayInstallConfigApi = post<
  { orderNo: string } | void,
  { installTypeConfig: ServerList<{ value: NumberLike; day: NumberLike; text: string }> }
>("/tvd/apporder/getDelayInstallConfig");

export interface SuspendBody {
  orderNo: string;
  delayInstallType: NumberLike;
  delayInstallRemark: string;
  /** Day, or empty for a type without one. */
  expectTime: string;
  expectPeriod?: NumberLike;
  /** Object keys joined by commas. */
  pic: string;
  lockSizeInfo?: JsonText<{ pic: string }>;
}

export const delayAppoint = post<SuspendBody>("/tvd/apporder/delayAppoint", {
  loading: true,
  loadingTitle: "请求中",
});
export const cancelInstall = post<{ orderNo: string; cancelReason: string }>("/tvd/apporder/cancelInstall", {
  loading: true,
  loadingTitle: "请求中",
});

export interface HandBackConfig {
  reassignReasons?: ServerList<string>;
  closeReasons: ServerList<string>;
  /** Reasons that are not held against the engineer. */
  noResponseReasons?: ServerList<string>;
  /** Reasons after which his contract area may lose the street. */
  deleteAreaReasons?: ServerList<string>;
  reassignCount?: NumberLike;
  inResponseCount?: NumberLike;
  isTopCity?: Flag;
  city?: string;
  appointTimeConfig?: Record<string, string>;
  /** What more a reason asks for. */
  operationConfig?: Record<string, { extraDate?: Flag; extraAddress?: Flag }>;
}

/** Reasons to ask for another engineer or for the end of the order. */
export const applyReassignCloseReasonsApi = post<{ orderNo: string }, HandBackConfig>(
  "/tvd/apporder/applyReassignCloseReasons",
);

// At the customer's door

export interface DoorSignInInfo {
  appointTime?: string;
  cityAddress?: string;
  customerName?: string;
  customerPhone?: string;
  signLeftSeconds?: NumberLike;
  codeHint?: string;
  canSigninByCode?: Flag;
  canForceSignIn?: Flag;
  showExtraFeeMask?: Flag;
  isTmallOrder?: Flag;
  isTmallOfflineOrder?: Flag;
  tmallCanSignIn?: Flag;
  tmallCanSignInLeftTime?: NumberLike;
  notSelfIsProcessing?: Flag;
  needAlipayEbppVerify?: Flag;
  mustPassAlipayEbppVerify?: Flag;
  /** With these errors the face check may be passed over. */
  jumpAliPayFaceErrorCodeList?: ServerList<string>;
  exParams?: { identifyTaskId?: string; workerId?: string };
  importantHintPics?: ServerList<string>;
}

export const signPageInfoApi = post<{ orderNo: string; canOpenAlipay: 0 | 1 }, DoorSignInInfo>(
  "/tvd/apporder/signPageInfo",
);

export interface DoorSignInBody {
  orderNo: string;
  longitude: NumberLike;
  latitude: NumberLike;
  placeitude: "";
  /** What the partner platform's plug-in answered. */
  dodParams?: string;
}

export const arriveSignIn = post<DoorSignInBody, { signInSuccess: Flag }>("/tvd/apporder/arriveSignIn", {
  loading: true,
  loadingTitle: "打卡中",
});

/** May be asked again after 120 seconds. */
export const sendSignCodeApi = post<{ orderNo: string }>("/tvd/apporder/sendSignCode");
export const submitSignCodeApi = post<{ orderNo: string; code: string }>("/tvd/apporder/submitSignCode", {
  loading: true,
  loadingTitle: "提交中",
});

/** Text for the partner platform's plug-in. */
export const dodSignInPreApi = post<{ orderNo: string }, { signInPreRes: string }>(
  "/tvd/apporder/dodSignInPre",
);

/** `hintMsg` tells what is wrong with the sign-in; `location` is "latitude,longitude". */
export const dodSignInCheckApi = post<
  { orderNo: string; dodParams?: string; location?: string },
  { hintMsg: ServerList<string>; canForceSignIn: Flag }
>("/tvd/apporder/dodSignInCheck", { loading: true, loadingTitle: "尝试打卡" });

/** `failReasons` is empty after a success. */
export const saveDodSignInResultApi = post<{
  orderNo: string;
  forceSignIn: 0 | 1;
  failReasons: JsonText<string[]>;
}>("/tvd/apporder/saveDodSignInResult");
