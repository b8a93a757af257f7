import type { PageRecord } from "@/kit";

/** The page that posted a record. */
export interface Sender {
  origin: string;
  /** Only the platform's own pages may use the store, the helpers and the servers in the engineer's name. */
  isPlatform: boolean;
  /** Calls a function of that page, unless another one has taken its place. */
  answer(functionName: string, text: string): void;
}

/** Pages post what they like; nothing stays nothing. */
export const textOf = (value: unknown) => (value == null ? undefined : String(value));

/** What each kind of record does, by its `msgType`. */
export type Handlers = Record<string, (record: PageRecord, sender: Sender) => void>;

/** Carries out a record; one of a kind that nobody knows does nothing. */
export function carryOut(handlers: Handlers, record: PageRecord, sender: Sender): void {
  const kind = String(record.msgType);
  if (Object.hasOwn(handlers, kind)) handlers[kind]?.(record, sender);
}
