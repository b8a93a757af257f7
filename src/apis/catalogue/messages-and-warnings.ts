import { post, postBare } from "../endpoint";
import type { JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

// Messages

export interface MessageKind {
  /** Codes of the message types that belong to the kind. */
  typeArr: ServerList<NumberLike>;
  count: number;
  latestMessage?: { message_info: string; create_time: string };
}

/** By kind: `order`, `punish`, `system` and others. */
export const getMessageList = post<void, { list: Record<string, MessageKind> }>(
  "/tvd/appmessage/getMessageList",
  { loading: true, loadingTitle: "获取消息中" },
);

export interface Message extends ServerRecord {
  id: NumberLike;
  read: NumberLike;
  /** JSON of a redirect target, or empty. */
  link?: string;
  type: NumberLike;
}

/** Answers the messages by day; none beyond the last page. `read` is "0" for unread ones. */
export const getMessages = post<
  { type: JsonText<NumberLike[]>; read: "0" | "1"; page: number; pageSize: number },
  Record<string, ServerList<Message>>
>("/tvd/appmessage/getMessages", { loading: true, loadingTitle: "获取消息中" });
export const getUnreadMessages = post<ServerRecord>("/tvd/appmessage/getUnreadMessages");
export const readMsg = post<{ msgId: NumberLike }>("/tvd/appmessage/readMsg");
export const readAllMsg = post<{ msgType: JsonText<NumberLike[]> }>("/tvd/appmessage/readAllMsg");

/** The fine that a message tells of. */
export const getPunishMsgDetailApi = post<
  { msgId: NumberLike },
  ServerRecord & { orderNo: string; deductAmount: NumberLike }
>("/tvd/apporder/getPunishMsgDetail");

/** The lines that run at the top of the order tab. */
export const queryOrderHallTopBroadcastApi = post<void, ServerList<string>>(
  "/tvd/appdata/queryOrderHallTopBroadcast",
);

// Service warnings

export interface ServiceWarning {
  id: NumberLike;
  title: string;
  punish: string;
  punishReason: string;
  notifyText: string;
  /** Seconds. */
  leftBlackSeconds: NumberLike;
  deductDesc: string;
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
export const serviceWarningAppealInfoApi = post<{ id: NumberLike }, { punishDesc: string }>(
  "/tvd/appdata/serviceWarningAppealInfo",
);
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
export const serviceWarningMaskApi = postBare<PendingWarnings>("/tvd/appdata/serviceWarningMask");

/** Why the engineer may not take orders; no `desc`, no warning. */
export const queryServiceBlackInfoApi = postBare<{
  desc?: string;
  endTime?: string;
  needExam?: NumberLike;
  warningId?: NumberLike;
}>("/tvd/appdata/queryServiceBlackInfo");

// Orders in trouble

export interface OrderException {
  id?: NumberLike;
  category: NumberLike;
  order_no: string;
  title: string;
  subTitle?: string;
  hint?: string;
  leftTimeHint?: string;
  /** Seconds. */
  leftTime?: NumberLike;
  orderInfo?: {
    productImg?: ServerList<string>;
    productDesc?: string;
    orderStatus?: string;
    customerName?: string;
    address?: string;
  };
  operates: ServerList<"appoint" | "reassign" | "close" | "handleComplaint" | "signIn">;
}

export const queryPendingExceptionMasksApi = postBare<{ masks: ServerList<OrderException> }>(
  "/tvd/appdata/queryPendingExceptionMasks",
);
export const readPendingExceptionMaskApi = post<{ id: NumberLike; category: NumberLike; operate: string }>(
  "/tvd/appdata/readPendingExceptionMask",
);

export interface GiveUpOrder {
  orderNo: string;
  type: "reassign" | "close";
  reason: string;
  detail: string;
  /** Object keys joined by commas. */
  pics: string;
  /** The visit's time or address that the customer wants instead. */
  extraInfo?: string;
}

export const applyReassignOrCloseApi = post<GiveUpOrder>("/jtvd/m/order/applyReassignOrClose");

/** The second service's list; pages use `applyReassignCloseReasonsApi`. */
export const applyReassignCloseReasonsApi_dis = postBare("/jtvd/m/order/applyReassignCloseReasons");

/** Takes the order's street out of the engineer's contract area. */
export const deleteContractStreetApi = post<{ orderNo: string }>("/tvd/appdata/deleteContractStreet");

// Offers, sign-off sheet, points

export const offerOrderListConfigApi = postBare<{ tabConfig: ServerList<ServerRecord & { key: string }> }>(
  "/jtvd/m/order/offerOrderListConfig",
);

export interface SignOffSheet {
  orderNo: string;
  customerName: string;
  serviceType: NumberLike;
  normalUse: NumberLike;
  hasDamage: NumberLike;
  hasFinished: NumberLike;
  remark: string;
  satisfired: NumberLike;
  signatureUrl: string;
}

/** Makes a picture of the sheet that the customer signed. */
export const generateSignSheetImgApi = post<SignOffSheet, { url: string }>(
  "/jtvd/m/order/generateSignSheetImg",
  { loading: true, loadingTitle: "生成中" },
);
export const getEngineerPointsApi = postBare("/tvd/appmall/getEngineerPoints");
