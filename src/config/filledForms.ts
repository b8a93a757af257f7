// The filled completion forms, which are stored while the customers still have to accept the work.
import type { ServerRecord } from "@/apis/types";
import { isLongerAgo, serverNow } from "@/common/utils/clock";
import { storage } from "@/kit";

const STORAGE_KEY = "willSubmitVerificationData";
const DAY_MS = 24 * 60 * 60 * 1000;
const KEPT_MS = 60 * DAY_MS;

interface FilledForm {
  record: ServerRecord;
  /** When the form was filled in, in ms of the servers' time. It may contain a customer's signature from that visit. */
  filledAt: number;
  /** What the completion page has passed on to the pages after it. Earlier versions of the app didn't store it. */
  query?: Record<string, string>;
}

function readForms(): Record<string, FilledForm> {
  const stored = storage.get<Record<string, FilledForm> | { orderNo: string }>(STORAGE_KEY) || {};
  if (!("orderNo" in stored)) return stored;
  // Earlier versions of the app stored only the last form, without its time. Count that form as a day old.
  return { [String(stored.orderNo)]: { record: stored, filledAt: serverNow().getTime() - DAY_MS } };
}

/** Returns the filled form of an order; undefined if there is none. */
export const filledForm = (orderNo: string): FilledForm | undefined => readForms()[orderNo];

/** Stores the filled form of the order that it names. */
export function keepFilledForm(record: ServerRecord & { orderNo: string }, query?: FilledForm["query"]) {
  const forms = { ...readForms(), [record.orderNo]: { record, filledAt: serverNow().getTime(), query } };
  const kept = Object.entries(forms).filter(([, { filledAt }]) => !isLongerAgo(KEPT_MS, filledAt));
  storage.set(STORAGE_KEY, Object.fromEntries(kept));
}

/** Deletes the filled form of an order, because it contains customer data. */
export function forgetFilledForm(orderNo: string) {
  const { [orderNo]: _, ...others } = readForms();
  storage.set(STORAGE_KEY, Object.keys(others).length ? others : undefined);
}
