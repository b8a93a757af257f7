// Numbers the visits of an order. What a customer has signed or answered must never be sent for another visit, so the
// drafts of the forms that are filled in at a visit belong to its number.
import type { Order } from "@/apis/records/order";
import type { ServerRecord } from "@/apis/types";
import { ORDERSTATUS } from "@/config/map";
import { FILLED_FORM } from "@/config/writeOffBody";
import { reportProgramError, storage } from "@/kit";
import { forgetForms } from "@/pages/common/forms/draft";

interface State {
  status: number;
  /** The booked day, such as "1-3"; empty if none is known. */
  day: string;
  /** When the servers sent this, in ms. */
  at: number;
}

interface Visit {
  number: number;
  /** The last known state of the order. */
  state?: State;
  /** The forms that were opened for this visit. */
  forms: string[];
}

/** The last state of each order since the app started. */
const latest = new Map<string, State>();

const STORAGE_KEY = "orderVisits";
const MOST_KEPT = 200;

const readVisits = () => storage.get<Record<string, Visit>>(STORAGE_KEY) || {};

function saveVisit(orderNo: string, visit?: Visit) {
  const { [orderNo]: _before, ...others } = readVisits();
  const kept = Object.entries(others).slice(1 - MOST_KEPT);
  storage.set(STORAGE_KEY, { ...Object.fromEntries(kept), ...(visit && { [orderNo]: visit }) });
}

const visitOf = (orderNo: string): Visit =>
  readVisits()[orderNo] ?? { number: 0, state: latest.get(orderNo), forms: [] };

/**
 * Returns the number of an order's current visit. From the first call on, it goes up with each new status or time of the
 * order. For a form that keeps some of its entries for the next visit.
 */
export function visitNumber(orderNo: string): number {
  const visit = visitOf(orderNo);
  saveVisit(orderNo, visit);
  return visit.number;
}

const orderPart = (orderNo: string, number: number) => (number ? `${orderNo}~${number}` : orderNo);

/**
 * Returns the place for `useForm` or `useDraft` of a form that is filled in at a visit, such as "inspection". At the next
 * visit the form has another place, and so starts empty.
 */
export function visitPlace(form: string, orderNo: string): string {
  const visit = visitOf(orderNo);
  if (!visit.forms.includes(form)) saveVisit(orderNo, { ...visit, forms: [...visit.forms, form] });
  return `${form}/${orderPart(orderNo, visit.number)}`;
}

const isOver = ({ status }: State) =>
  status === ORDERSTATUS.INSTALLED || status === ORDERSTATUS.FINISH || status === ORDERSTATUS.CANCEL;

/** Returns whether the filled completion form, which waits for the customer's acceptance, is for this order. */
export const isFormOf = (orderNo: string) =>
  String((storage.get<ServerRecord>(FILLED_FORM) || {}).orderNo) === orderNo;

/** Deletes the filled completion form of an order, which contains customer data. */
export function forgetFormOf(orderNo: string) {
  if (isFormOf(orderNo)) storage.remove(FILLED_FORM);
}

/** Deletes all drafts and unsent photos of an order. */
export const forgetDraftsOf = (orderNo: string) =>
  forgetForms((place) => place.split("/").some((part) => part.split("~")[0] === orderNo));

/**
 * Returns the day in a booked time, whose format depends on the list: "2027-01-03 14:00-16:00", "1月3日 14:00". Empty if it
 * names none.
 */
function dayIn(appointTime: unknown): string {
  const withoutHours = String(appointTime ?? "").replace(/\d+:\d+/g, "");
  const [, month, day] = /(?:\d{4}\D)?(\d{1,2})\D(\d{1,2})/.exec(withoutHours) ?? [];
  return month && day ? `${Number(month)}-${Number(day)}` : "";
}

/**
 * An order without a known day may have any. Another hour of the same day is the same visit: engineers who are early or late
 * change it at the door.
 */
const isSameVisit = (one: State, other: State) =>
  one.status === other.status && (!one.day || !other.day || one.day === other.day);

/**
 * Compares the newest state of an order with the last one. If the status or the day is another one, the next visit begins,
 * and the drafts of the last one are deleted. If the order is now over, all of its drafts are. `at`: time of the answer,
 * which may come from a stored list.
 */
export function noteOrderState(
  orderNo: string,
  { status, appointTime }: Pick<Order, "status" | "appointTime">,
  at: number,
) {
  const sent = { status: parseInt(String(status), 10), day: dayIn(appointTime), at };
  if (Number.isNaN(sent.status)) return;
  const visit = readVisits()[orderNo];
  const before = latest.get(orderNo) ?? visit?.state;
  // A time in the future is from before the phone's clock was set back.
  if (before && before.at > at && before.at <= Date.now()) return;
  const isSame = !before || isSameVisit(before, sent);
  const now = isSame && before ? { ...sent, day: sent.day || before.day } : sent;
  latest.set(orderNo, now);
  if (isSame) {
    if (visit && visit.state?.day !== now.day) saveVisit(orderNo, { ...visit, state: now });
    return;
  }
  forgetFormOf(orderNo);
  if (isOver(now)) {
    // Forms that follow the work, such as for the fee of parts, stay when the merchant accepts it.
    if (isOver(before)) return;
    saveVisit(orderNo);
    forgetDraftsOf(orderNo).catch(reportProgramError);
  } else if (visit) {
    saveVisit(orderNo, { number: visit.number + 1, state: now, forms: [] });
    const places = visit.forms.map((form) => `${form}/${orderPart(orderNo, visit.number)}/`);
    forgetForms((place) => places.some((one) => `${place}/`.startsWith(one))).catch(reportProgramError);
  }
}
