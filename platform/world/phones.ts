import type { RedirectTarget } from "@/apis/records/common";
import type { Engineer } from "./engineers";
import { slice } from "./slice";
import type { World } from "./world";

/** What reaches the app from outside: a push notice, or a link that another app opens. */
export type PhoneMessage =
  | {
      kind: "push";
      answer: { event: "onNotificationOpened" | "onNotification"; data: Record<string, string> };
    }
  | { kind: "vendor"; payload: Record<string, unknown> }
  | { kind: "launchLink"; link: string };

/** What the app asked of the phone, such as a call or a calendar entry. */
export interface PhoneDeed {
  at: string;
  deed: string;
  detail: Record<string, unknown>;
}

/** A browser that plays an engineer's phone. */
export interface Phone {
  id: string;
  engineerId?: number;
  listeners: Set<(message: PhoneMessage) => void>;
  /** Newest first. */
  deeds: PhoneDeed[];
}

/** How everyone outside the app behaves when a phone turns to them. */
export interface Outside {
  payment: "success" | "cancel" | "fail";
  /** Who is signed in to WeChat on the phone; "newcomer" is bound to no engineer. */
  wechatAccount: "chen" | "newcomer" | "cancel";
  /** The other apps that the app may open. */
  otherApps: "installed" | "notInstalled";
  /** The engineers follow the platform's account in WeChat. */
  followsAccount: "yes" | "no";
  doorSignIn: "success" | "fail";
  /** On the phone; who refuses a call has not been reached either. */
  customer: "answers" | "misses" | "refuses";
  /** The platform sees the calls through its numbers. */
  callRecord: "kept" | "lost";
  /** What becomes of the picture that an engineer sends in its place. */
  callScreenshot: "accepted" | "refused";
  /** Whom a face check sees; "error": it breaks off. */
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

/** By phone id. */
export const phones = slice<World, Map<string, Phone>>(() => new Map());

const DEEDS_KEPT = 50;

export function phoneOf(world: World, id: string): Phone {
  const phone = phones(world).get(id) ?? { id, listeners: new Set(), deeds: [] };
  phones(world).set(id, phone);
  return phone;
}

/** The pages in the browsers stay open when their world starts over. */
export function keepListening(old: World, fresh: World) {
  for (const { id, listeners } of phones(old).values()) phoneOf(fresh, id).listeners = listeners;
}

/** An app that has registered for push names its phone in every request. */
export function pairPhone(world: World, phoneId: string, engineer: Engineer) {
  if (phoneId) phoneOf(world, phoneId).engineerId = engineer.id;
}

export function noteDeed(world: World, phoneId: string, deed: string, detail: Record<string, unknown>) {
  const phone = phoneOf(world, phoneId);
  phone.deeds = [{ at: world.now().toISOString(), deed, detail }, ...phone.deeds].slice(0, DEEDS_KEPT);
}

/** Reaches one phone, or all that listen; answers how many. */
export function sendToPhones(world: World, message: PhoneMessage, phoneId?: string): number {
  const reached = [...phones(world).values()].filter(({ id }) => !phoneId || id === phoneId);
  const listeners = reached.flatMap((phone) => [...phone.listeners]);
  for (const listener of listeners) listener(message);
  return listeners.length;
}

/** The query of a pushed target travels as a JSON text. */
export function pushPayload({ query, ...target }: RedirectTarget): Record<string, unknown> {
  return { ...target, params: JSON.stringify(query ?? {}) };
}

/** Reaches every phone that listens, with a notice that is tapped and opens this page. */
export function pushPage(world: World, target: RedirectTarget) {
  const data = { extraStr: JSON.stringify(pushPayload(target)) };
  sendToPhones(world, { kind: "push", answer: { event: "onNotificationOpened", data } });
}
