import type { Message } from "@/apis/catalogue/messages";
import type { RedirectTarget } from "@/apis/records/common";
import { listOf, type ServerList } from "@/apis/serverList";
import { readJson } from "@/common/readJson";
import { isEmpty } from "@/common/utils/records";

/** The servers take the types of messages as a list; the message tab hands them on as the keys of a record. */
export const typesIn = (codes?: string) => (codes ? JSON.stringify(Object.keys(readJson(codes) ?? {})) : "");

export const isUnread = ({ read }: Message) => String(read) === "0";

/** The page that a message is about, or nothing. */
export function targetOf({ id, link, type, orderNos }: Message): RedirectTarget | undefined {
  const target = readJson(link) as RedirectTarget | undefined;
  if (typeof target === "object" && !isEmpty(target)) {
    return target.pageName === "msgDetail" ? { ...target, query: { id } } : target;
  }
  if (String(type) === "2") return { pageName: "billList", query: { type: "withdrawHistory" } };
  const [orderNo, ...others] = ["0", "1", "3"].includes(String(type)) ? listOf(orderNos) : [];
  return orderNo && !others.length ? { pageName: "orderDetail", query: { orderNo } } : undefined;
}

/** The messages of one day, under the servers' name for it. */
export interface Day {
  time: string;
  content: Message[];
}

export const PAGE_SIZE = 20;

/**
 * What comes after the days that are shown, or nothing at the end. Whatever was read meanwhile has left the servers'
 * list of unread messages: the next ones have moved up, onto a page that has been asked for before.
 */
export async function daysAfter(
  shown: Day[],
  read: "0" | "1",
  ask: (page: number) => Promise<Record<string, ServerList<Message>>>,
): Promise<Day[]> {
  const known = shown.flatMap(({ content }) => content);
  const ids = new Set(known.map(({ id }) => String(id)));
  const stillThere = known.filter((message) => String(message.read) === read).length;
  const haveMoved = stillThere < known.length;
  const first = (haveMoved ? Math.floor : Math.ceil)(stillThere / PAGE_SIZE) + 1;
  // New ones may have moved the rest the other way, but never by more pages than are shown.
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
