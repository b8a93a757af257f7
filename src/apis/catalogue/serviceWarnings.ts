import { post, postWithoutArgs } from "../endpoint";
import type { Flag, JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export interface ServiceWarning {
  id: NumberLike;
  title: string;
  punish: string;
  punishReason: string;
  notifyText: string;
  /** Seconds. */
  leftBlackSeconds: NumberLike;
  deductDesc: string;
  /** What he has done about it already; some servers do not say. */
  hasRead?: Flag;
  hasAppealed?: Flag;
}

/** 1 as they happen, 2 by month. */
export const serviceWarningListApi = post<{ type: NumberLike }, ServerList<ServiceWarning>>(
  "/tvd/appdata/serviceWarningList",
);
export const serviceWarningReadApi = post<{ id: NumberLike }>("/tvd/appdata/serviceWarningRead");
export const serviceWarningOrderDetailApi = post<
  { id: NumberLike },
  ServerList<{ orderNo: string; statusDesc: string; reason: string; time: string }>
>("/tvd/appdata/serviceWarningOrderDetail");
/** Names the appeal too, once there is one. */
export const serviceWarningAppealInfoApi = post<
  { id: NumberLike },
  { punishDesc: string; reason?: string; pics?: ServerList<string> }
>("/tvd/appdata/serviceWarningAppealInfo");
export const serviceWarningAppealApi = post<{ id: NumberLike; reason: string; pics: JsonText<string[]> }>(
  "/tvd/appdata/serviceWarningAppeal",
);

/** Some texts come under either of two names. */
export interface PendingWarning {
  id?: NumberLike;
  /** 1 a reminder, 2 a warning, 3 no more orders; also as "L1". */
  level?: NumberLike | null;
  type?: NumberLike;
  title?: string;
  hint?: string;
  subTitle?: string;
  subhint?: string;
  subContent?: string;
  /** HTML, like the next warning. */
  content?: string;
  desc?: string;
  nextWarning?: string;
}

export interface PendingWarnings {
  monthMask?: ServerList<PendingWarning>;
  realtimeMask?: PendingWarning | PendingWarning[] | null;
  serviceScoreMask?: ServerList<PendingWarning>;
}

/** For the home tab, which shows the first that is not empty. */
export const serviceWarningMaskApi = postWithoutArgs<PendingWarnings>("/tvd/appdata/serviceWarningMask");
