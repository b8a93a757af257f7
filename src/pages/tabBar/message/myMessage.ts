import type { MessageKind } from "@/apis/catalogue/messages";
import { listOf, type ServerList } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { formatDate, formateDate, readDate } from "@/common/utils/dates";

/** What the tab shows about a kind of messages. */
export interface Latest {
  /** The message types of this kind, each with its position in the servers' list. */
  code?: Record<string, string>;
  count?: NumberLike;
  message?: string;
  createTime?: string;
}

/** Reads a kind of messages. If the answer has no latest message, the earlier one is kept. */
export const latestOf = ({ typeArr, count, latestMessage }: MessageKind): Latest => ({
  code: Object.fromEntries(Object.entries(typeArr ?? {}).map(([place, type]) => [type, place])),
  count,
  ...(latestMessage && { message: latestMessage.message_info, createTime: latestMessage.create_time }),
});

interface ChatSummary {
  unreadCount?: NumberLike;
  latestUnreadMessage?: {
    content?: string;
    pics?: ServerList<string>;
    senderTypeDesc?: string;
    senderName?: string;
    createTime?: string;
  } | null;
}

/** Returns the last chat message, such as "客户：几点能到？", and how many are unread. */
export function latestChat({ unreadCount, latestUnreadMessage: latest }: ChatSummary): Latest {
  const content = latest?.content || (listOf(latest?.pics).length ? "[图片]" : "");
  const sender = latest?.senderTypeDesc || latest?.senderName;
  return {
    count: unreadCount ?? 0,
    message: (content && sender ? `${sender}：${content}` : content) || "暂无",
    createTime: latest?.createTime ?? "",
  };
}

/** Returns "09:30" for today and "05-20" for other days. A text that is no date stays as it is. */
export function shortTime(text = ""): string {
  const moment = readDate(text);
  if (!text || Number.isNaN(moment.getTime())) return text;
  return formatDate(formateDate(moment) === formateDate() ? "HH:MM" : "mm-dd", moment);
}
