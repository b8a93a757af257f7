import { ref } from "vue";
import type { AppointBody, AppointDay, AppointInfo } from "@/apis/catalogue";
import { serverNow } from "@/common/utils/clock";
import { getDateRange, readDate } from "@/common/utils/dates";

/** Date and period of a visit to the customer. The texts are empty until chosen. */
export interface VisitTime {
  /** The day of the visit, such as "2024-05-20". */
  date: string;
  /** The servers' key of the visit period. */
  time: string;
  /** The visit period as text, such as "08:00-10:00". */
  periodText: string;
}

type Moment = Pick<AppointBody, "date" | "time">;

export const noVisit = (): VisitTime => ({ date: "", time: "", periodText: "" });

const minutesOpen = ref(0);
setInterval(() => (minutesOpen.value += 1), 60_000);

/**
 * Returns the current time. What is computed from it is computed again every minute, or a page that was opened earlier
 * would still offer and accept a period that has ended meanwhile.
 */
function currentTime(): Date {
  void minutesOpen.value;
  return serverNow();
}

/** Returns whether a visit's day or, once it is chosen, its period is over. */
export function isOver({ date, periodText }: Pick<VisitTime, "date" | "periodText">, now = currentTime()) {
  const [, end = "23:59:59"] = periodText.split("-");
  return Boolean(date) && readDate(`${date} ${end}`) < now;
}

export interface VisitPeriod {
  key: string;
  text: string;
  /** Number of orders that the engineer already has in this period. */
  count: number;
  hasEnded: boolean;
}

/** Returns the periods of a day. `booked`: that day's number of orders by period. */
export function periodsOn(
  date: string,
  periods: AppointInfo["appointTimeConfig"],
  booked?: AppointDay["appointTimeInfo"] | null,
  now = currentTime(),
): VisitPeriod[] {
  return Object.entries(periods ?? {}).map(([key, text]) => ({
    key,
    text,
    count: Number(booked?.[key] ?? 0),
    hasEnded: isOver({ date, periodText: text }, now),
  }));
}

/** Returns how many days ahead a visit may be booked: 0 for today only, undefined for no limit. */
export const limitOf = ({ appointDays }: AppointInfo) =>
  appointDays == null || appointDays === "" ? undefined : Number(appointDays);

/** Returns whether a day is more than `limitDays` after today; false without a limit. */
export const isTooFar = (date: string, limitDays?: number) =>
  limitDays !== undefined && date > (getDateRange(limitDays, "after")[1] ?? "");

/** Reads the visit from the text in an order's record, such as "2024-05-20 08:00-10:00". */
export function visitIn(
  appointTime: string | null | undefined,
  periods: AppointInfo["appointTimeConfig"],
): VisitTime {
  const booked = appointTime ?? "";
  const [time = "", periodText = ""] =
    Object.entries(periods ?? {}).find(([, text]) => booked.includes(text)) ?? [];
  return { date: booked.slice(0, 10), time, periodText };
}

export const isSameTime = (one: Moment, other: Moment) =>
  one.date === other.date && String(one.time) === String(other.time);

/** Returns a visit as text, such as "05月09日 08:00-10:00". */
export const visitName = ({ date, periodText }: VisitTime) =>
  `${date.slice(5, 7)}月${date.slice(-2)}日 ${periodText}`;
