import { formateDate, readDate } from "./utils/dates";

export const WEEKDAYS = ["日", "一", "二", "三", "四", "五", "六"];

const DAYS_SHOWN = 42;

/** The days of a month ("2024-05") with those around it that fill six weeks, each beginning on a Sunday. */
export function monthGrid(month: string): string[] {
  const first = readDate(month);
  const sunday = 1 - first.getDay();
  return Array.from({ length: DAYS_SHOWN }, (_, place) =>
    formateDate(new Date(first.getFullYear(), first.getMonth(), sunday + place)),
  );
}

/** "2024-05-20" lies in "2024-05". */
export const monthOf = (day: string) => day.slice(0, 7);

/** The month so many months later; earlier, with a negative number. */
export function monthAfter(month: string, months: number): string {
  const first = readDate(month);
  return monthOf(formateDate(new Date(first.getFullYear(), first.getMonth() + months)));
}
