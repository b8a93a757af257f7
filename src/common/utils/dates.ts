// The servers write Beijing time, and days and months are those of Beijing, whatever zone the phone is set to. Only this
// file converts between such texts and a `Date`, which is always a moment: its `getDate()`, `getHours()` and so on give
// the phone's local time, so use the functions below instead.
import type { NumberLike } from "@/apis/types";
import { serverNow } from "./clock";

type DateLike = Date | NumberLike;

const HOUR_MS = 60 * 60 * 1000;
const DAY_MS = 24 * HOUR_MS;
/** Time difference between Beijing and UTC. It is the same all year, because Beijing has no daylight saving time. */
const HOURS_AHEAD_OF_UTC = 8;

const SERVER_TIME =
  /^(\d{4})[-/](\d{1,2})(?:[-/](\d{1,2}))?(?:[ T](\d{1,2}):(\d{1,2})(?::(\d{1,2})(?:\.\d+)?)?)?$/;

/**
 * Returns the moment at which clocks in Beijing show "2024-05-20 09:30:00", "2024-05-20 09:30", "2024-05-20"
 * (midnight) or "2024-05" (the first day). Texts with a time zone of their own are read in that zone, and numbers are
 * milliseconds since the epoch. An unreadable text gives an invalid date.
 */
export function readDate(date: DateLike): Date {
  if (typeof date !== "string") return new Date(date);
  const parts = SERVER_TIME.exec(date.trim());
  if (!parts) return new Date(date);
  const [year = 0, month = 1, day = 1, hour = 0, minute = 0, second = 0] = parts
    .slice(1)
    .map((part) => (part === undefined ? undefined : Number(part)));
  return new Date(Date.UTC(year, month - 1, day, hour - HOURS_AHEAD_OF_UTC, minute, second));
}

/** Converts a server time to milliseconds since the epoch. */
export function dateToTimestamp(date: string): number {
  if (!date) throw new Error("未输入日期");
  return readDate(date).getTime();
}

/** Shifts a date so that its UTC fields, such as `getUTCHours()`, are those of a clock in Beijing. */
const shiftToBeijing = (date: DateLike) => new Date(readDate(date).getTime() + HOURS_AHEAD_OF_UTC * HOUR_MS);

const twoDigits = (value: number) => String(value).padStart(2, "0");

/** Returns the day in Beijing as "2024-01-05" or "2024年01月05日". */
export function formateDate(date: DateLike = serverNow(), isChinese = false): string {
  const [year, month, day] = formatDate("YYYY-mm-dd", date).split("-");
  return isChinese ? `${year}年${month}月${day}日` : `${year}-${month}-${day}`;
}

/** Fills a pattern such as "YYYY-mm-dd HH:MM:SS" with the time in Beijing. A single letter leaves out leading zeros. */
export function formatDate(pattern: string, date: DateLike = serverNow()): string {
  const shifted = shiftToBeijing(date);
  const values = [
    [/Y+/, shifted.getUTCFullYear()],
    [/m+/, shifted.getUTCMonth() + 1],
    [/d+/, shifted.getUTCDate()],
    [/H+/, shifted.getUTCHours()],
    [/M+/, shifted.getUTCMinutes()],
    [/S+/, shifted.getUTCSeconds()],
  ] as const;
  return values.reduce(
    (text, [letters, value]) => text.replace(letters, (run) => String(value).padStart(run.length, "0")),
    pattern,
  );
}

/** Returns the day that is this many days after a day such as "2024-05-20", or before it if `days` is negative. */
export const addDays = (day: string, days: number) => formateDate(readDate(day).getTime() + days * DAY_MS);

/** Returns how many days after `from` the day `to` is. The result is negative if `to` is earlier. */
export const daysBetween = (from: string, to: string) =>
  Math.round((readDate(to).getTime() - readDate(from).getTime()) / DAY_MS);

/** Returns the weekday of a day such as "2024-05-20": 0 for Sunday to 6 for Saturday. */
export const weekdayOf = (day: string) => shiftToBeijing(day).getUTCDay();

/** Returns the first and last day of a period that ends ("before") or begins ("after") today. */
export function getDateRange(days: number, flag: "before" | "after"): string[] {
  const today = formateDate();
  if (flag === "before") return [addDays(today, -days), today];
  if (flag === "after") return [today, addDays(today, days)];
  return [];
}

/** Formats a remaining time as "1天01小时01分钟01秒" or "1-01:01:01". */
export function timeHandler(seconds: NumberLike, isChinese = true): string {
  const left = Number(seconds) || 0;
  const days = Math.trunc(left / 86400);
  const [hours, minutes, rest] = [(left / 3600) % 24, (left / 60) % 60, left % 60].map((part) =>
    twoDigits(Math.trunc(part)),
  );
  if (isChinese) return `${days ? `${days}天` : ""}${hours}小时${minutes}分钟${rest}秒`;
  return `${days ? `${days}-` : ""}${hours}:${minutes}:${rest}`;
}

export const getCurYear = () => Number(formatDate("YYYY"));

export const isLeapYear = (year: number) => year % 400 === 0 || (year % 4 === 0 && year % 100 !== 0);

/** Returns the lengths of the twelve months of a year. */
export function setMonthDay(year: number): number[] {
  return [31, isLeapYear(year) ? 29 : 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31];
}
