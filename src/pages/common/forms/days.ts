import { monthOf } from "@/common/monthGrid";
import { formateDate } from "@/common/utils/dates";

/** Which days may be chosen, all as "2024-05-20". */
export interface DayChoice {
  from?: string;
  to?: string;
  isOff?: (day: string) => boolean;
  /** Said below a day, such as how many orders it has. */
  marks?: Record<string, string | number>;
}

/** The month to begin with: that of the day chosen, or the one nearest to today. */
export function firstMonth({ from = "", to = "9999" }: DayChoice, chosen = ""): string {
  const today = formateDate();
  if (chosen) return monthOf(chosen);
  if (today < from) return monthOf(from);
  return monthOf(today > to ? to : today);
}
