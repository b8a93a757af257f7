// Numbers the visits of an order. What a customer has signed or answered must never be sent for another visit, so drafts
// of the forms that are filled in at a visit are stored under its number. A visit ends when the order gets another status or
// another booked day.
import type { Order } from "@/apis/records/order";
import { ORDERSTATUS } from "@/config/map";
import { reportProgramError, storage } from "@/kit";
import { forgetForms } from "@/pages/common/forms/draft";
import { forgetFilledForm } from "./filledForm";

interface State {
  status: number;
  /** The booked day, such as "1-3"; empty if none is known. */
  day: string;
  /** When the servers were asked for this state, in ms. */
  at: number;
}

interface Visit {
  number: number;
  /** The order's state during the visit; undefined if it is not known yet. */
  state?: State;
  /** The forms that were opened at this visit. */
  forms: string[];
}

/** The last state of each order since the app started. Only orders with a form are also stored on the phone. */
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
 * Returns the number of an order's current visit. Compare it with an earlier result to find out whether another visit has
 * begun since.
 */
export function visitNumber(orderNo: string): number {
  const visit = visitOf(orderNo);
  saveVisit(orderNo, visit);
  return visit.number;
}

const placeAt = (visit: Visit, form: string, orderNo: string) =>
  `${form}/${orderNo}${visit.number ? `~${visit.number}` : ""}`;

/**
 * Returns the place for `useForm` or `useDraft` of a form that is filled in at a visit, such as "inspection". At the next
 * visit the form has another place, and so starts empty.
 */
export function visitPlace(form: string, orderNo: string): string {
  const visit = visitOf(orderNo);
  if (!visit.forms.includes(form)) saveVisit(orderNo, { ...visit, forms: [...visit.forms, form] });
  return placeAt(visit, form, orderNo);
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
 * Returns whether two states belong to the same visit. An unknown day may be any day. Another hour is no other visit:
 * engineers who are early or late change it at the door.
 */
const areOfSameVisit = (one: State, other: State) =>
  one.status === other.status && (!one.day || !other.day || one.day === other.day);

const isOver = ({ status }: State) =>
  status === ORDERSTATUS.INSTALLED || status === ORDERSTATUS.FINISH || status === ORDERSTATUS.CANCEL;

/** Begins the next visit and deletes the drafts of the last one. If the order is over, deletes all of its drafts. */
function endVisit(orderNo: string, before: State, now: State) {
  forgetFilledForm(orderNo);
  // Forms that follow the work, such as for the fee of parts, stay when the merchant accepts it.
  if (isOver(before) && isOver(now)) return;
  const visit = readVisits()[orderNo];
  if (isOver(now)) {
    saveVisit(orderNo);
    forgetDraftsOf(orderNo).catch(reportProgramError);
  } else if (visit) {
    saveVisit(orderNo, { number: visit.number + 1, state: now, forms: [] });
    const places = visit.forms.map((form) => `${placeAt(visit, form, orderNo)}/`);
    forgetForms((place) => places.some((one) => `${place}/`.startsWith(one))).catch(reportProgramError);
  }
}

/**
 * Ends the visit of an order if its status or booked day has changed. Call this with each order that the servers send.
 * `at`: time of the request, which may be long ago for a stored list.
 */
export function noteOrderState(
  orderNo: string,
  { status, appointTime }: Pick<Order, "status" | "appointTime">,
  at: number,
) {
  const now = { status: parseInt(String(status), 10), day: dayIn(appointTime), at };
  if (Number.isNaN(now.status)) return;
  const visit = readVisits()[orderNo];
  const before = latest.get(orderNo) ?? visit?.state;
  // A time in the future is from before the phone's clock was set back.
  if (before && before.at > at && before.at <= Date.now()) return;
  if (before && !areOfSameVisit(before, now)) {
    latest.set(orderNo, now);
    endVisit(orderNo, before, now);
    return;
  }
  // Some lists leave out the day.
  now.day ||= before?.day ?? "";
  latest.set(orderNo, now);
  if (visit && visit.state?.day !== now.day) saveVisit(orderNo, { ...visit, state: now });
}
