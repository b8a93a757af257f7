import type { PlannedOrder, ServiceCalendar } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import { monthOf } from "@/common/monthGrid";
import { formateDate, setMonthDay } from "@/common/utils/dates";

export interface Member {
  id: NumberLike;
  name: string;
}

/** Whose visits of which day are shown; an empty group or engineer stands for all. */
export interface PlanFilter {
  date: string;
  group: string;
  /** As they were when the group was chosen; later answers may name only those asked for. */
  groupMembers?: Member[];
  engineer: NumberLike;
}

/** `members`: those of the group. The servers want them by name even where the whole group is meant. */
export function calendarRequest({ date, group, engineer }: PlanFilter, members: Member[]) {
  if (!group && !engineer) return { date };
  const engineerId = JSON.stringify(engineer ? [engineer] : members.map(({ id }) => id));
  return group ? { date, groupId: group, engineerId } : { date, engineerId };
}

export const ordersOfDay = ({ appointOrders }: ServiceCalendar): PlannedOrder[] =>
  listOf(Object.values(appointOrders ?? {})[0]);

/** The statistics hold a count for each day of the month, from its first. */
export function marksOfMonth(date: string, statistics: ServiceCalendar["monthOrdersStatistics"]) {
  const counts = Object.values(statistics ?? {}).map((day) => Number(day?.totalCount) || 0);
  return Object.fromEntries(
    counts.map((count, index) => [
      `${monthOf(date)}-${String(index + 1).padStart(2, "0")}`,
      count ? `${count}单` : "",
    ]),
  );
}

/** The day with which a month opens: in another year the same one, else today's or the first. */
export function dayInMonth(month: string, chosen: string, today = formateDate()): string {
  const [year, number] = month.split("-");
  const isSameMonth = (day: string) => day.slice(5, 7) === number;
  const isOtherYear = isSameMonth(chosen) && monthOf(chosen) !== month;
  const day = isOtherYear ? chosen.slice(8) : isSameMonth(today) ? today.slice(8) : "01";
  const last = setMonthDay(Number(year))[Number(number) - 1];
  return `${month}-${String(Math.min(Number(day), last)).padStart(2, "0")}`;
}
