import { addDays, formatDate, formateDate, weekdayOf } from "./utils/dates";

export const WEEKDAYS = ["日", "一", "二", "三", "四", "五", "六"];

const DAYS_SHOWN = 42;

/** Returns the days of a month ("2024-05") and those around it that complete six weeks, each beginning on a Sunday. */
export function monthGrid(month: string): string[] {
  const first = formateDate(month);
  const sunday = -weekdayOf(first);
  return Array.from({ length: DAYS_SHOWN }, (_, place) => addDays(first, sunday + place));
}

/** Returns the month of a day: "2024-05" for "2024-05-20". */
export const monthOf = (day: string) => day.slice(0, 7);

/** Returns the month that is this many months later, or earlier if `months` is negative. */
export function monthAfter(month: string, months: number): string {
  const [year = 0, number = 1] = month.split("-").map(Number);
  const count = year * 12 + number - 1 + months;
  return formatDate("YYYY-mm", `${Math.floor(count / 12)}-${(count % 12) + 1}`);
}
