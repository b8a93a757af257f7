// The bodies of write-offs, which are stored while the customers still have to accept the work.
import type { ServerRecord } from "@/apis/types";
import { isLongerAgo, serverNow } from "@/common/utils/clock";
import { storage } from "@/kit";

const STORAGE_KEY = "willSubmitVerificationData";
const KEPT_MS = 60 * 24 * 60 * 60 * 1000;

type Body = ServerRecord & { orderNo: string };

interface FilledForm {
  body: Body;
  /** The visit for which the customer has signed, as a text to compare. */
  visit: string;
  /** When the form was filled in, in ms of the servers' time. */
  filledAt: number;
  /** When the write-off was last sent, in ms of the servers' time. Missing if nothing was sent or the result is known. */
  sentAt?: number;
}

const readForms = () => storage.get<Record<string, FilledForm>>(STORAGE_KEY) || {};

/** Returns the write-off of an order that the engineer has filled in; undefined if there is none. */
export const filledForm = (orderNo: string): FilledForm | undefined => readForms()[orderNo];

/** Stores the write-off of the order that it names. */
export function keepFilledForm(body: Body, visit: string) {
  const forms = { ...readForms(), [body.orderNo]: { body, visit, filledAt: serverNow().getTime() } };
  const kept = Object.entries(forms).filter(([, { filledAt }]) => !isLongerAgo(KEPT_MS, filledAt));
  storage.set(STORAGE_KEY, Object.fromEntries(kept));
}

/** Stores when the write-off of an order was sent. Call this without a time once the result is known. */
export function noteSent(orderNo: string, sentAt?: number) {
  const { [orderNo]: form, ...others } = readForms();
  if (form) storage.set(STORAGE_KEY, { ...others, [orderNo]: { ...form, sentAt } });
}

/** Deletes the write-off of an order, because it contains customer data. */
export function forgetFilledForm(orderNo: string) {
  const { [orderNo]: _, ...others } = readForms();
  storage.set(STORAGE_KEY, Object.keys(others).length ? others : undefined);
}
