import type { NumberLike } from "@/apis/types";
import { rightNow } from "./clock";

type DateLike = Date | NumberLike;

const LOCAL_DATE = /^(\d{4})[-/](\d{1,2})(?:[-/](\d{1,2}))?(?:[ T](\d{1,2}):(\d{1,2})(?::(\d{1,2}))?)?$/;

/**
 * Reads "2024-05-20", "2024-05-20 09:30" and "2024-05-20 09:30:00" as local time; some phones cannot
 * parse them themselves, or take a bare date for UTC. An unreadable text gives an invalid date.
 */
export function readDate(date: DateLike): Date {
  if (typeof date !== "string") return new Date(date);
  const parts = LOCAL_DATE.exec(date.trim());
  if (!parts) return new Date(date);
  const [year = 0, month = 1, day = 1, hour = 0, minute = 0, second = 0] = parts
    .slice(1)
    .map((part) => (part === undefined ? undefined : Number(part)));
  return new Date(year, month - 1, day, hour, minute, second);
}

/** Milliseconds since the epoch of a date text in local time. */
export function dateToTimestamp(date: string): number {
  if (!date) throw new Error("未输入日期");
  return readDate(date).getTime();
}

const twoDigits = (value: number) => String(value).padStart(2, "0");

/** "2024-01-05", or "2024年01月05日". */
export function formateDate(date: DateLike = rightNow(), isChinese = false): string {
  const [year, month, day] = formatDate("YYYY-mm-dd", date).split("-");
  return isChinese ? `${year}年${month}月${day}日` : `${year}-${month}-${day}`;
}

/** Fills a pattern such as "YYYY-mm-dd HH:MM:SS"; a single letter gives the number without a leading zero. */
export function formatDate(pattern: string, date: DateLike = rightNow()): string {
  const moment = readDate(date);
  const values = [
    [/Y+/, moment.getFullYear()],
    [/m+/, moment.getMonth() + 1],
    [/d+/, moment.getDate()],
    [/H+/, moment.getHours()],
    [/M+/, moment.getMinutes()],
    [/S+/, moment.getSeconds()],
  ] as const;
  return values.reduce(
    (text, [letters, value]) => text.replace(letters, (run) => String(value).padStart(run.length, "0")),
    pattern,
  );
}

/** First and last day of the days before or after today. */
export function getDateRange(days: number, flag: "before" | "after"): string[] {
  const today = rightNow();
  const other = (distance: number) =>
    formateDate(new Date(today.getFullYear(), today.getMonth(), today.getDate() + distance));
  if (flag === "before") return [other(-days), formateDate(today)];
  if (flag === "after") return [formateDate(today), other(days)];
  return [];
}

/** A remaining time: "1天01小时01分钟01秒", or "1-01:01:01". */
export function timeHandler(seconds: NumberLike, isChinese = true): string {
  const left = Number(seconds) || 0;
  const days = Math.trunc(left / 86400);
  const [hours, minutes, rest] = [(left / 3600) % 24, (left / 60) % 60, left % 60].map((part) =>
    twoDigits(Math.trunc(part)),
  );
  if (isChinese) return `${days ? `${days}天` : ""}${hours}小时${minutes}分钟${rest}秒`;
  return `${days ? `${days}-` : ""}${hours}:${minutes}:${rest}`;
}

export const getCurYear = () => rightNow().getFullYear();

export const isLeapYear = (year: number) => year % 400 === 0 || (year % 4 === 0 && year % 100 !== 0);

/** The twelve month lengths of a year. */
export function setMonthDay(year: number): number[] {
  return [31, isLeapYear(year) ? 29 : 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31];
}
