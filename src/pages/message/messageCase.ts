import type { Message } from "@/apis/catalogue/messages";
import type { RedirectTarget } from "@/apis/records/common";
import { listOf, type ServerList } from "@/apis/serverList";
import { readJson } from "@/common/readJson";
import { isEmpty } from "@/common/utils/records";

/**
 * Returns the message types as the JSON list that the servers expect; empty without `codes`. The message tab passes
 * them as the keys of a JSON record.
 */
export const typesIn = (codes?: string) => (codes ? JSON.stringify(Object.keys(readJson(codes) ?? {})) : "");

export const isUnread = ({ read }: Message) => String(read) === "0";

/** Returns the page that a message is about, if there is one. */
export function targetOf({ id, link, type, orderNos }: Message): RedirectTarget | undefined {
  const target = readJson(link) as RedirectTarget | undefined;
  if (typeof target === "object" && !isEmpty(target)) {
    return target.pageName === "msgDetail" ? { ...target, query: { id } } : target;
  }
  if (String(type) === "2") return { pageName: "billList", query: { type: "withdrawHistory" } };
  const [orderNo, ...others] = ["0", "1", "3"].includes(String(type)) ? listOf(orderNos) : [];
  return orderNo && !others.length ? { pageName: "orderDetail", query: { orderNo } } : undefined;
}

/** The messages of one day. `time` is the servers' name for it, such as "今天". */
export interface Day {
  time: string;
  content: Message[];
}

export const PAGE_SIZE = 20;

/**
 * Loads the messages after those that are shown; an empty list is the end. Messages read meanwhile have left the
 * servers' list of unread ones, so the next ones have moved up to a page that was requested before.
 */
export async function daysAfter(
  shown: Day[],
  read: "0" | "1",
  ask: (page: number) => Promise<Record<string, ServerList<Message>>>,
): Promise<Day[]> {
  const known = shown.flatMap(({ content }) => content);
  const ids = new Set(known.map(({ id }) => String(id)));
  const remaining = known.filter((message) => String(message.read) === read).length;
  const haveMoved = remaining < known.length;
  const first = (haveMoved ? Math.floor : Math.ceil)(remaining / PAGE_SIZE) + 1;
  // New messages may have moved the others down, but never by more pages than are shown.
  for (let page = first; page <= first + Math.ceil(known.length / PAGE_SIZE); page += 1) {
    const days = Object.entries(await ask(page));
    if (!days.length) break;
    const added = days
      .map(([time, messages]) => ({
        time,
        content: listOf(messages).filter(({ id }) => !ids.has(String(id))),
      }))
      .filter(({ content }) => content.length);
    if (added.length) return added;
  }
  return [];
}
