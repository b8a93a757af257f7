import { post } from "../endpoint";
import type { JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export type RefuseBody =
  /** Refuses a new order. Reason "4" needs a `refuseText`. */
  | { orderNo: string; refuseNum: string; refuseText?: string }
  /** Gives up an order that the engineer has accepted before. */
  | { orderNo: string; refuseText: string; operate: "giveUp" };

export const refuseOrder = post<RefuseBody>("/tvd/apporder/refuseOrder", {
  loading: true,
  loadingTitle: "正在请求中",
});

/** Returns the reasons for postponing a visit. `day` is how many days ahead the new date can be. */
export const getDelayInstallConfigApi = post<
  { orderNo: string } | void,
  { installTypeConfig: ServerList<{ value: NumberLike; day: NumberLike; text: string }> }
>("/tvd/apporder/getDelayInstallConfig");

export interface SuspendBody {
  orderNo: string;
  delayInstallType: NumberLike;
  delayInstallRemark: string;
  /** The new day for the visit; empty if the reason needs none. */
  expectTime: string;
  expectPeriod?: NumberLike;
  /** Object keys of the photos that show the problem, joined by commas. */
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
