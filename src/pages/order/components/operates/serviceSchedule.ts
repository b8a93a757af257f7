import { addDays, weekdayOf } from "@/common/utils/dates";

const DAYS = 14;
/** Visits can hardly be agreed for later days. */
const DAYS_AHEAD = 7;

interface ScheduleDay {
  /** "2024-05-20" */
  date: string;
  /** "20", as on a calendar. */
  label: string;
  /** Gone, or too far ahead. */
  isFar: boolean;
}

/** Two weeks around today that begin on a Sunday before it. */
export function scheduleDays(today: string): ScheduleDay[] {
  const sinceSunday = weekdayOf(today) || 7;
  const last = addDays(today, DAYS_AHEAD);
  return Array.from({ length: DAYS }, (_, place) => {
    const date = addDays(today, place - sinceSunday);
    return { date, label: date.slice(-2), isFar: date < today || date > last };
  });
}

/** "08:00:00-10:00:00" is shown as "08:00-10:00". */
export const periodName = (period: string) =>
  period
    .split("-")
    .map((time) => time.slice(0, 5))
    .join("-");
