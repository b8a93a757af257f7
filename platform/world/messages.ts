// Messages from the platform to an engineer, and unread chat messages about orders.
import type { Message as MessageRecord } from "@/apis/catalogue/messages";
import type { RedirectTarget } from "@/apis/records/common";
import type { NumberLike } from "@/apis/types";
import { refuse } from "../refusal";
import type { Engineer } from "./engineers";
import { pageOf } from "./lists";
import { slice } from "./slice";
import { dayText, daysAfter, minutesAfter, timeText } from "./times";
import type { World } from "./world";

/** Message types by the tab that shows them. The app opens a page for each type, even without a link. */
export const MESSAGE_TYPES = { order: ["0", "1", "3"], punish: ["4"], system: ["2", "5"] };

export interface Notice {
  /** 0 new order, 1 changed order, 3 payment for an order, 2 withdrawal, 4 penalty, 5 anything else. */
  type: "0" | "1" | "2" | "3" | "4" | "5";
  title: string;
  text: string;
  orderNos?: string[];
  /** The page to open. A text simulates a broken link. */
  link?: RedirectTarget | string;
}

export interface Message extends Notice {
  id: number;
  at: Date;
  isRead: boolean;
}

const DAY = 24 * 60;

/** Returns the message about a fine; it opens the fine of the order. */
export const fineNotice = (orderNo: string, amount: string, reason = ""): Notice => ({
  type: "4",
  title: `罚款 ${amount} 元`,
  text: reason,
  orderNos: [orderNo],
  link: { pageName: "msgDetail" },
});

/** Messages from before this world began, oldest first. */
const EARLIER: [daysAgo: number, notice: Notice][] = [
  [
    40,
    {
      type: "5",
      title: "服务协议更新",
      text: "《Qelvano工程师服务协议》已更新，请查看新的费用与结算条款。",
      link: { pageName: "notifyDetail", query: { id: 26 } },
    },
  ],
  [
    12,
    {
      type: "5",
      title: "自动报价上线",
      text: "设置好单价，系统会在新订单出现时替您抢先报价。",
      link: { pageName: "autoOffer" },
    },
  ],
  [3, { type: "5", title: "高温提醒", text: "本周气温较高，请注意防暑，合理安排上门时间。" }],
];

const OWN: Record<string, [daysAgo: number, notice: Notice][]> = {
  13800000001: [[2, fineNotice("8600000009", "10.00", "客户反馈完工后现场垃圾未带走，回访属实")]],
};

/** An engineer's messages, oldest first. */
export const messagesOf = slice<Engineer, Message[]>(({ info, mobile }) =>
  (info.newEngineer ? [] : [...EARLIER, ...(OWN[mobile] ?? [])]).map(([daysAgo, notice], index) => ({
    ...notice,
    id: index + 1,
    at: minutesAfter(new Date(), -daysAgo * DAY),
    isRead: daysAgo > 2,
  })),
);

/** Sends a message to an engineer. Messages about earlier events, more than a day ago, count as read. */
export function notify(world: World, engineer: Engineer | undefined, notice: Notice) {
  if (!engineer) return;
  const messages = messagesOf(engineer);
  const at = world.now();
  messages.push({ ...notice, id: messages.length + 1, at, isRead: at < minutesAfter(new Date(), -DAY) });
}

const recordOf = ({
  id,
  type,
  title,
  text,
  orderNos = [],
  link = "",
  at,
  isRead,
}: Message): MessageRecord => ({
  id,
  type,
  title,
  message_info: text,
  create_time: timeText(at),
  read: isRead ? "1" : "0",
  orderNos,
  link: typeof link === "string" ? link : JSON.stringify(link),
});

const newestFirst = (one: Message, other: Message) =>
  other.at.getTime() - one.at.getTime() || other.id - one.id;

/** Returns the messages of these types, or all if `types` is empty, newest first. */
export const messagesIn = (engineer: Engineer, types: string[]) =>
  messagesOf(engineer)
    .filter(({ type }) => !types.length || types.includes(type))
    .toSorted(newestFirst);

/** Returns one page of messages, grouped by day. */
export function messagesByDay(world: World, rows: Message[], page: { page: unknown; pageSize: unknown }) {
  const today = dayText(world.now());
  const names: Record<string, string> = { [today]: "今天", [daysAfter(today, -1)]: "昨天" };
  const days: Record<string, MessageRecord[]> = {};
  for (const message of pageOf(rows, page)) {
    const day = dayText(message.at);
    (days[names[day] ?? day] ??= []).push(recordOf(message));
  }
  return days;
}

export const messageNamed = (engineer: Engineer, id: NumberLike): Message =>
  messagesOf(engineer).find((message) => String(message.id) === String(id)) ?? refuse("该消息已不存在");

export function readMessages(messages: Message[]) {
  for (const message of messages) message.isRead = true;
}

interface ChatLine {
  content?: string;
  /** Storage keys of the pictures in the message. */
  pics?: string[];
  senderTypeDesc?: string;
  senderName?: string;
  at: Date;
}

/** Unread chat messages about the engineer's orders, oldest first. */
export const unreadChat = slice<Engineer, ChatLine[]>(() => []);

/** Marks the chat as read. The engineer reads it on a page of the web front end. */
export function readChat(engineer?: Engineer) {
  if (engineer) unreadChat(engineer).length = 0;
}

export const hasUnread = (engineer: Engineer) =>
  unreadChat(engineer).length > 0 || messagesOf(engineer).some(({ isRead }) => !isRead);
