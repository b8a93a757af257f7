import { storage } from "@/kit";

/**
 * Ids of WeChat accounts that the sign-in has returned. Only these can be linked to a new engineer: the page's
 * address may contain anybody else's, who could then sign in as that engineer.
 */
const returnedIds = new Set<string>();

export function keepTicket<Ticket extends string | false>(ticket: Ticket): Ticket {
  if (ticket) returnedIds.add(ticket);
  return ticket;
}

/** Returns an id that the sign-in has returned, and undefined for any other. */
export const ownTicket = (ticket = "") => (returnedIds.has(ticket) ? ticket : undefined);

/**
 * Storage key for the time when the engineer left for WeChat's sign-in page. The web build reloads on return; without
 * this time, any link could pretend to be that return.
 */
const LEFT_AT = "leftForWechatAt";
const SIGN_IN_MS = 10 * 60_000;

export const noteLeavingForWechat = () => storage.set(LEFT_AT, Date.now());

export function isBackFromWechat(): boolean {
  const leftAt = storage.get<number>(LEFT_AT) || 0;
  storage.remove(LEFT_AT);
  return Date.now() - leftAt < SIGN_IN_MS;
}
