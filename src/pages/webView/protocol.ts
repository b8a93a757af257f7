import type { PageEntry, PageRecord } from "@/kit";

/** The web page that has sent a message. */
export interface Sender {
  origin: string;
  isPlatform: boolean;
  /** Whether the page is in front, and not covered by another page of the app. */
  isInFront: boolean;
  /** The page of the app that shows the web page. */
  page: PageEntry;
  /** Calls a function of that page, unless the container shows another page now. */
  answer(functionName: string, text: string): void;
}

/** Returns whether the app accepts a message from this sender. The engineer may be asked first. */
export type From = (sender: Sender, record: PageRecord) => boolean | Promise<boolean>;
export type Act = (record: PageRecord, sender: Sender) => void;

/** By `msgType`: who may send the message, and what it does. */
export type Messages = Record<string, [from: From, act: Act]>;

/** Returns a value from a web page as a text, and undefined for null or a missing value. */
export const textOf = (value: unknown) => (value == null ? undefined : String(value));

/** Carries out a message. Unknown kinds are ignored. */
export function carryOut(messages: Messages, record: PageRecord, sender: Sender): void {
  const kind = String(record.msgType);
  const message = Object.hasOwn(messages, kind) ? messages[kind] : undefined;
  if (!message) return;
  const [from, act] = message;
  const mayGoOn = from(sender, record);
  if (mayGoOn === true) act(record, sender);
  else if (mayGoOn) void mayGoOn.then((may) => may && act(record, sender));
}
