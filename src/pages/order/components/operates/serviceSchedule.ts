import { addDays, weekdayOf } from "@/common/utils/dates";

const DAYS = 14;
/** Later days are greyed out, because visits can rarely be booked further ahead. */
const DAYS_AHEAD = 7;

interface ScheduleDay {
  /** The day, such as "2024-05-20". */
  date: string;
  /** The day of the month, such as "20". */
  label: string;
  isOutOfRange: boolean;
}

/** Returns two weeks around today, starting on the Sunday before it. */
export function scheduleDays(today: string): ScheduleDay[] {
  const sinceSunday = weekdayOf(today) || 7;
  const last = addDays(today, DAYS_AHEAD);
  return Array.from({ length: DAYS }, (_, place) => {
    const date = addDays(today, place - sinceSunday);
    return { date, label: date.slice(-2), isOutOfRange: date < today || date > last };
  });
}

/** Removes the seconds: "08:00:00-10:00:00" becomes "08:00-10:00". */
export const periodName = (period: string) =>
  period
    .split("-")
    .map((time) => time.slice(0, 5))
    .join("-");
