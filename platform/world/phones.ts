import type { RedirectTarget } from "@/apis/records/common";
import type { Engineer } from "./engineers";
import { slice } from "./slice";
import type { World } from "./world";

/** A message from outside the app: a push notification, or a link that another app opens. */
export type PhoneMessage =
  | {
      kind: "push";
      answer: { event: "onNotificationOpened" | "onNotification"; data: Record<string, string> };
    }
  | { kind: "vendor"; payload: Record<string, unknown> }
  | { kind: "launchLink"; link: string };

/** Something the app asked the phone to do, such as a call or a calendar entry. */
export interface PhoneDeed {
  at: string;
  deed: string;
  detail: Record<string, unknown>;
}

/** A browser that simulates an engineer's phone. */
export interface Phone {
  id: string;
  engineerId?: number;
  listeners: Set<(message: PhoneMessage) => void>;
  /** What the app has asked this phone to do, newest first. */
  deeds: PhoneDeed[];
}

/** How people and systems outside the app react to the phone. */
export interface Outside {
  payment: "success" | "cancel" | "fail";
  /** The WeChat account on the phone. No engineer is bound to "newcomer". */
  wechatAccount: "chen" | "newcomer" | "cancel";
  /** Whether the other apps that the app opens are installed. */
  otherApps: "installed" | "notInstalled";
  /** Whether engineers follow the platform's WeChat account. */
  followsAccount: "yes" | "no";
  doorSignIn: "success" | "fail";
  /** How the customer reacts to calls. A refused call doesn't count as reached either. */
  customer: "answers" | "misses" | "refuses";
  /** Whether the platform receives a record of calls through its numbers. */
  callRecord: "kept" | "lost";
  /** The back office's decision on the screenshot that an engineer sends if the call record is missing. */
  callScreenshot: "accepted" | "refused";
  /** Who is in front of the camera during a face check; "error" aborts the check. */
  face: "self" | "somebodyElse" | "error";
}

export const outside = slice<World, Outside>(() => ({
  payment: "success",
  wechatAccount: "chen",
  otherApps: "installed",
  followsAccount: "yes",
  doorSignIn: "success",
  customer: "answers",
  callRecord: "kept",
  callScreenshot: "accepted",
  face: "self",
}));

/** The simulated phones by their id. */
export const phones = slice<World, Map<string, Phone>>(() => new Map());

const DEEDS_KEPT = 50;

export function phoneOf(world: World, id: string): Phone {
  const phone = phones(world).get(id) ?? { id, listeners: new Set(), deeds: [] };
  phones(world).set(id, phone);
  return phone;
}

/** Passes the open connections to a restarted world, because the pages in the browsers stay open. */
export function keepListening(old: World, fresh: World) {
  for (const { id, listeners } of phones(old).values()) phoneOf(fresh, id).listeners = listeners;
}

/**
 * Saves which phone the engineer uses. The app sends the phone's id in every request once it has registered for push.
 */
export function pairPhone(world: World, phoneId: string, engineer: Engineer) {
  if (phoneId) phoneOf(world, phoneId).engineerId = engineer.id;
}

export function noteDeed(world: World, phoneId: string, deed: string, detail: Record<string, unknown>) {
  const phone = phoneOf(world, phoneId);
  phone.deeds = [{ at: world.now().toISOString(), deed, detail }, ...phone.deeds].slice(0, DEEDS_KEPT);
}

/** Sends a message to one phone, or to all, and returns how many connected pages received it. */
export function sendToPhones(world: World, message: PhoneMessage, phoneId?: string): number {
  const reached = [...phones(world).values()].filter(({ id }) => !phoneId || id === phoneId);
  const listeners = reached.flatMap((phone) => [...phone.listeners]);
  for (const listener of listeners) listener(message);
  return listeners.length;
}

/** Returns the content of a push notification that opens `target`. The app expects the query as JSON text. */
export function pushPayload({ query, ...target }: RedirectTarget): Record<string, unknown> {
  return { ...target, params: JSON.stringify(query ?? {}) };
}

/** Simulates a push notification on all connected phones; the engineer has tapped it, so it opens `target`. */
export function pushPage(world: World, target: RedirectTarget) {
  const data = { extraStr: JSON.stringify(pushPayload(target)) };
  sendToPhones(world, { kind: "push", answer: { event: "onNotificationOpened", data } });
}
