import type { NumberLike } from "@/apis/types";

interface WeekScores {
  assignRateScore: NumberLike;
  complaintRateScore: NumberLike;
  signInTimeRateScore: NumberLike;
  appointInTimeRateScore: NumberLike;
  city: string;
  /** First day of the week, such as "2024-03-04". */
  startDate: string;
  endDate: string;
}

export interface RingPart {
  name: string;
  value: NumberLike;
  labelText?: string;
  labelShow?: false;
}

const monthAndDay = (date = "") => date.split("-").slice(1).join(".");

interface WeekChart {
  data: RingPart[];
  cityStr: string;
  dateStr: string;
}

/** Returns last week's scores as the parts of a ring chart, with its captions. */
export function useServiceWeekDataFun(week: WeekScores): WeekChart {
  const scored = [
    { name: "预约及时率", value: week.appointInTimeRateScore },
    { name: "入户及时率", value: week.signInTimeRateScore },
    { name: "异常率", value: week.complaintRateScore },
    { name: "改派率", value: week.assignRateScore },
  ];
  const missed = scored.reduce((rest, { value }) => rest - Number(value), 100);
  return {
    data: [
      ...scored.map((part) => ({ ...part, labelText: `得分:${part.value}` })),
      // Round the missed points, because adding decimals is not exact.
      { name: "未达分数", value: Number(missed.toFixed(2)), labelShow: false },
    ],
    cityStr: `${week.city}排名`,
    dateStr: `${monthAndDay(week.startDate)}-${monthAndDay(week.endDate)}`,
  };
}
