import type { AppointBody, AppointDay, AppointInfo } from "@/apis/catalogue";
import { serverNow } from "@/common/utils/clock";
import { getDateRange, readDate } from "@/common/utils/dates";

/** When somebody goes to the customer; the texts are empty while nothing is chosen. */
export interface VisitTime {
  /** "2024-05-20" */
  date: string;
  /** Key of the period, as the servers know it. */
  time: string;
  /** "08:00-10:00" */
  periodText: string;
}

type Moment = Pick<AppointBody, "date" | "time">;

export const noVisit = (): VisitTime => ({ date: "", time: "", periodText: "" });

/** Whether a visit's day or, once it is chosen, its period is over. */
export function isOver({ date, periodText }: Pick<VisitTime, "date" | "periodText">, now = serverNow()) {
  const [, end = "23:59:59"] = periodText.split("-");
  return Boolean(date) && readDate(`${date} ${end}`) < now;
}

export interface VisitPeriod {
  key: string;
  text: string;
  /** How many orders somebody has there already. */
  count: number;
  hasEnded: boolean;
}

/** The periods of a day; `booked` are the orders of that day by period. */
export function periodsOn(
  date: string,
  periods: AppointInfo["appointTimeConfig"],
  booked?: AppointDay["appointTimeInfo"] | null,
  now = serverNow(),
): VisitPeriod[] {
  return Object.entries(periods ?? {}).map(([key, text]) => ({
    key,
    text,
    count: Number(booked?.[key] ?? 0),
    hasEnded: isOver({ date, periodText: text }, now),
  }));
}

/** Whether a day lies later than so many days after today; without a limit none does. */
export const isTooFar = (date: string, limitDays?: number) =>
  limitDays !== undefined && date > (getDateRange(limitDays, "after")[1] ?? "");

/** The visit that an order's record tells, such as "2024-05-20 08:00-10:00". */
export function visitIn(appointTime: string, periods: AppointInfo["appointTimeConfig"]): VisitTime {
  const [time = "", periodText = ""] =
    Object.entries(periods ?? {}).find(([, text]) => appointTime.includes(text)) ?? [];
  return { date: appointTime.slice(0, 10), time, periodText };
}

export const isSameTime = (one: Moment, other: Moment) =>
  one.date === other.date && String(one.time) === String(other.time);

/** "05月09日 08:00-10:00" */
export const visitName = ({ date, periodText }: VisitTime) =>
  `${date.slice(5, 7)}月${date.slice(-2)}日 ${periodText}`;
