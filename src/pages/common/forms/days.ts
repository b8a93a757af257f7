import { monthOf } from "@/common/monthGrid";
import { formateDate } from "@/common/utils/dates";

/** Limits of a day picker. All days are texts such as "2024-05-20". */
export interface DayChoice {
  from?: string;
  to?: string;
  /** Returns whether a day between `from` and `to` cannot be chosen. */
  isOff?: (day: string) => boolean;
  /** Text below a day, such as its number of orders. */
  marks?: Record<string, string | number>;
}

/** Returns the month to show first: that of the chosen day, or the allowed one nearest to today. */
export function firstMonth({ from = "", to = "9999" }: DayChoice, chosen = ""): string {
  const today = formateDate();
  if (chosen) return monthOf(chosen);
  if (today < from) return monthOf(from);
  return monthOf(today > to ? to : today);
}
