import type { PlannedOrder, ServiceCalendar } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { monthOf } from "@/common/monthGrid";
import { formateDate, setMonthDay } from "@/common/utils/dates";

export interface Member {
  id: NumberLike;
  name: string;
}

/** The engineers and the day whose visits are shown. An empty group or engineer means all of them. */
export interface PlanFilter {
  date: string;
  group: string;
  /**
   * The members of the chosen group. Stored when the group is chosen, because later answers contain only the
   * requested engineers.
   */
  groupMembers?: Member[];
  engineer: NumberLike;
}

/**
 * Returns the request for the visits of a day. `members` are those of the chosen group: the servers need
 * their ids even if the whole group is meant.
 */
export function calendarRequest({ date, group, engineer }: PlanFilter, members: Member[]) {
  if (!group && !engineer) return { date };
  const engineerId = JSON.stringify(engineer ? [engineer] : members.map(({ id }) => id));
  return group ? { date, groupId: group, engineerId } : { date, engineerId };
}

export const ordersOfDay = ({ appointOrders }: ServiceCalendar): PlannedOrder[] =>
  listOf(Object.values(appointOrders ?? {})[0]);

/**
 * Returns the number of visits for each day of the month, such as "3单"; empty for days without visits. The statistics
 * contain one count for each day, from the first.
 */
export function marksOfMonth(date: string, statistics: ServiceCalendar["monthOrdersStatistics"]) {
  const counts = Object.values(statistics ?? {}).map((day) => Number(day?.totalCount) || 0);
  return Object.fromEntries(
    counts.map((count, index) => [
      `${monthOf(date)}-${String(index + 1).padStart(2, "0")}`,
      count ? `${count}单` : "",
    ]),
  );
}

/**
 * Returns the day to show when a month is opened. If only the year changes, the day stays the same. Otherwise it is
 * today's day if the month is the current one, in any year, or else the first.
 */
export function dayInMonth(month: string, chosen: string, today = formateDate()): string {
  const [year, number] = month.split("-");
  const isSameMonth = (day: string) => day.slice(5, 7) === number;
  const isOtherYear = isSameMonth(chosen) && monthOf(chosen) !== month;
  const day = isOtherYear ? chosen.slice(8) : isSameMonth(today) ? today.slice(8) : "01";
  const last = setMonthDay(Number(year))[Number(number) - 1];
  return `${month}-${String(Math.min(Number(day), last)).padStart(2, "0")}`;
}
