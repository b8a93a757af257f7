import type { WeekReport } from "@/apis/catalogue/weekScores";
import type { NumberLike } from "@/apis/types";
import { accMul } from "@/common/utils/numbers";
import { $mAssetsPath } from "@/config/assets.config";

/** Converts a share to percent with at most two decimals: 0.12345 becomes 12.35. */
const percentOf = (share: NumberLike) => Math.round(accMul(share, 10_000)) / 100;

const measures = [
  { title: "预约及时率", key: "appointInTimeRate", icon: $mAssetsPath.serviceWeekData_icon_1Png },
  { title: "签到及时率", key: "signInTimeRate", icon: $mAssetsPath.serviceWeekData_icon_2Png },
  { title: "异常率", key: "complaintRate", icon: $mAssetsPath.serviceWeekData_icon_3Png },
  { title: "改派率", key: "assignRate", icon: $mAssetsPath.serviceWeekData_icon_4Png },
] as const;

/** Returns last week's rate for each of the `measures`, and its change since the week before. */
export const ratesOf = (week: WeekReport) =>
  measures.map(({ key, title, icon }) => {
    const difference = Number(week[`${key}Diff`]);
    const isUp = difference >= 0;
    return {
      title,
      icon,
      rate: percentOf(week.statistics[key]),
      isUp,
      change: `较上周${isUp ? "增长" : "下降"}${percentOf(Math.abs(difference))}%`,
    };
  });
