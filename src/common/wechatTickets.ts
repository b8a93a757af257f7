import { storage } from "@/kit";

/**
 * Names of WeChat accounts for which a registration may ask, as the sign-in gave them. The page's address can bring
 * any other one, and its owner could then sign in as the newcomer.
 */
const given = new Set<string>();

export function keepTicket<Ticket extends string | false>(ticket: Ticket): Ticket {
  if (ticket) given.add(ticket);
  return ticket;
}

export const ownTicket = (ticket = "") => (given.has(ticket) ? ticket : undefined);

/** The web build loads anew when it comes back from WeChat's page, and a link can look like that way back. */
const LEFT_AT = "leftForWechatAt";
const SIGN_IN_MS = 10 * 60_000;

export const noteLeavingForWechat = () => storage.set(LEFT_AT, Date.now());

export function isBackFromWechat(): boolean {
  const leftAt = storage.get<number>(LEFT_AT) || 0;
  storage.remove(LEFT_AT);
  return Date.now() - leftAt < SIGN_IN_MS;
}
