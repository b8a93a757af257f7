import { post } from "../endpoint";
import type { JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export type RefuseBody =
  /** `refuseText` goes with reason "4". */
  | { orderNo: string; refuseNum: string; refuseText?: string }
  /** An order that was accepted before. */
  | { orderNo: string; refuseText: string; operate: "giveUp" };

export const refuseOrder = post<RefuseBody>("/tvd/apporder/refuseOrder", {
  loading: true,
  loadingTitle: "正在请求中",
});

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
