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
  /** Seconds until the ban on taking orders ends. */
  leftBlackSeconds: NumberLike;
  deductDesc: string;
  /** The engineer has read the warning. Some servers leave this and the next field out. */
  hasRead?: Flag;
  hasAppealed?: Flag;
}

/** Returns the warnings for single events (1) or for a whole month (2). */
export const serviceWarningListApi = post<{ type: NumberLike }, ServerList<ServiceWarning>>(
  "/tvd/appdata/serviceWarningList",
);
export const serviceWarningReadApi = post<{ id: NumberLike }>("/tvd/appdata/serviceWarningRead");
export const serviceWarningOrderDetailApi = post<
  { id: NumberLike },
  ServerList<{ orderNo: string; statusDesc: string; reason: string; time: string }>
>("/tvd/appdata/serviceWarningOrderDetail");
/** Returns the penalty of a warning, and the appeal against it if there is one. */
export const serviceWarningAppealInfoApi = post<
  { id: NumberLike },
  { punishDesc: string; reason?: string; pics?: ServerList<string> }
>("/tvd/appdata/serviceWarningAppealInfo");
export const serviceWarningAppealApi = post<{ id: NumberLike; reason: string; pics: JsonText<string[]> }>(
  "/tvd/appdata/serviceWarningAppeal",
);

/** A warning for the home tab. The servers send some texts under either of two names. */
export interface PendingWarning {
  id?: NumberLike;
  /** 1 reminder, 2 warning, 3 ban on taking orders. It may also be a text such as "L1". */
  level?: NumberLike | null;
  type?: NumberLike;
  title?: string;
  hint?: string;
  subTitle?: string;
  subhint?: string;
  subContent?: string;
  /** The text of the warning, as HTML. `nextWarning` is HTML, too. */
  content?: string;
  desc?: string;
  nextWarning?: string;
}

export interface PendingWarnings {
  monthMask?: ServerList<PendingWarning>;
  realtimeMask?: PendingWarning | PendingWarning[] | null;
  serviceScoreMask?: ServerList<PendingWarning>;
}

/** Returns the warnings for the home tab, which shows only one: the first that is not empty. */
export const serviceWarningMaskApi = postWithoutArgs<PendingWarnings>("/tvd/appdata/serviceWarningMask");
