import type { PageRecord } from "@/kit";

/** The page that posted a record. */
export interface Sender {
  origin: string;
  isPlatform: boolean;
  /** Calls a function of that page, unless another one has taken its place. */
  answer(functionName: string, text: string): void;
}

/** Whether the app listens to this sender; the engineer may have to say so first. */
export type From = (sender: Sender, record: PageRecord) => boolean | Promise<boolean>;
export type Act = (record: PageRecord, sender: Sender) => void;

/** Who may send each kind of record, and what it does, by its `msgType`. */
export type Messages = Record<string, [from: From, act: Act]>;

/** Pages post what they like; nothing stays nothing. */
export const textOf = (value: unknown) => (value == null ? undefined : String(value));

/** Carries out a record; one of a kind that nobody knows does nothing. */
export function carryOut(messages: Messages, record: PageRecord, sender: Sender): void {
  const kind = String(record.msgType);
  const message = Object.hasOwn(messages, kind) ? messages[kind] : undefined;
  if (!message) return;
  const [from, act] = message;
  const mayGoOn = from(sender, record);
  if (mayGoOn === true) act(record, sender);
  else if (mayGoOn) void mayGoOn.then((may) => may && act(record, sender));
}
