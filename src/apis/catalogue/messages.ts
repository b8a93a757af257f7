import { post } from "../endpoint";
import type { JsonText, RedirectTarget } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

/** Returns the number of unread messages in the chats about orders, and the latest of them. */
export const orderChatListSummary = post<
  void,
  {
    unreadCount: number;
    latestUnreadMessage?: {
      content?: string;
      pics?: ServerList<string>;
      senderTypeDesc?: string;
      senderName?: string;
      createTime?: string;
    };
  }
>("/tvd/apporder/orderChatListSummary");

export interface MessageKind {
  /** Codes of the message types in this group. */
  typeArr: ServerList<NumberLike>;
  count: number;
  latestMessage?: { message_info: string; create_time: string };
}

/** Returns the groups of messages: `order`, `punish`, `system` and others. */
export const getMessageList = post<void, { list: Record<string, MessageKind | null> }>(
  "/tvd/appmessage/getMessageList",
);

export interface Message {
  id: NumberLike;
  /** 0 if the message is unread. */
  read: NumberLike;
  /** 0: a new order, 1: a changed order, 3: payment for an order, 2: a withdrawal, 4: a penalty, 5: anything else. */
  type: NumberLike;
  title?: string;
  message_info?: string;
  create_time?: string;
  orderNos?: ServerList<string>;
  link?: JsonText<RedirectTarget>;
}

/** Returns a page of messages, grouped by day; empty after the last page. `read` is "0" for unread messages. */
export const getMessages = post<
  { type: JsonText<NumberLike[]>; read: "0" | "1"; page: number; pageSize: number },
  Record<string, ServerList<Message>>
>("/tvd/appmessage/getMessages", { loading: true, loadingTitle: "获取消息中" });
export const getUnreadMessages = post<ServerRecord>("/tvd/appmessage/getUnreadMessages");
export const readMsg = post<{ msgId: NumberLike }>("/tvd/appmessage/readMsg");
export const readAllMsg = post<{ msgType: JsonText<NumberLike[]> }>("/tvd/appmessage/readAllMsg");

/** The fine that a message is about, and the pages on which the engineer can appeal. */
export interface PunishDetail {
  orderNo: string;
  deductAmount: NumberLike;
  reason?: string;
  time?: string;
  appeals?: ServerList<{ name?: string; link: RedirectTarget }>;
}

export const getPunishMsgDetailApi = post<{ msgId: NumberLike }, PunishDetail>(
  "/tvd/apporder/getPunishMsgDetail",
  { needs: true },
);
