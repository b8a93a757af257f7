import { post } from "../endpoint";
import type { Flag, JsonText } from "../records/common";
import type { Operates } from "../records/order";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";
import type { DispatchResult } from "./assignment";

export const saveClickCallRecordApi = post<{ orderNo: string }>("/tvd/apporder/saveClickCallRecord");

export interface ExpectedVisit {
  /** The day and time that the customer wants, or empty. */
  customerExpectedTime?: string;
  /** Key of the visit period that the customer wants. */
  expectedPeriod?: NumberLike;
  /** 1 if there is an appointment already. Changing it needs a reason. */
  reAppoint?: NumberLike;
}

export const getCustomerExpectedTime = post<{ orderNo: string }, ExpectedVisit>(
  "/tvd/apporder/getCustomerExpectedTime",
);

export interface AppointOperates {
  operates: Operates;
  /** Why the engineer cannot book the visit. */
  appointProhibitHint?: string;
  /** Why the engineer cannot postpone the visit. */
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

/** Returns whether the visit was already booked in the partner platform's own app. */
export const checkTmOrderThirdAppointApi = post<{ orderNo: string }, { dodAppoint: Flag }>(
  "/tvd/apporder/checkTmOrderThirdAppoint",
  { loading: true, loadingTitle: "查询中" },
);

export interface AppointBody {
  orderNo: string;
  date: string;
  /** Key of the visit period. */
  time: NumberLike;
  engineerName: string;
  engineerMobile: string;
  /** Code of the reason for changing the appointment. */
  reAppointReason?: NumberLike;
  lockSizeInfo?: JsonText<{ pic: string }>;
  /** Object key of the screenshot that proves the call. */
  appointRecordPic?: string;
}

/** Books the visit, or changes its time. */
export const appointOrder = post<AppointBody, DispatchResult>("/tvd/apporder/appointOrder", {
  loading: true,
  loadingTitle: "预约中",
});
export const getChangeAppointReasonsApi = post<
  { orderNo: string },
  { reasons: ServerList<{ reason: string; code: NumberLike }> }
>("/tvd/apporder/getChangeAppointReasons");

export const readAppointNotifyApi = post<{ type: "appoint" | "changeAppoint" }>(
  "/tvd/apporder/readAppointNotify",
);
