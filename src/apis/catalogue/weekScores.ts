import { postWithoutArgs } from "../endpoint";
import type { NumberLike } from "../types";

type WeekRate = "appointInTimeRate" | "signInTimeRate" | "complaintRate" | "assignRate";

export interface WeekScore {
  statistics_score: Record<`${WeekRate}Score`, NumberLike>;
  score: NumberLike;
  judge: string;
  city: string;
  /** The engineer's rank among all engineers of the city. */
  rank: NumberLike;
  startDate: string;
  endDate: string;
}

/** The report on the engineer's last week. Rates and their changes are fractions, such as 0.95. */
export interface WeekReport extends WeekScore, Record<`${WeekRate}Diff`, NumberLike> {
  statistics: Record<WeekRate, NumberLike>;
}

/** Returns the report on last week; empty if the engineer had no orders. */
export const getLastWeekStatisticsDetailApi = postWithoutArgs<WeekReport | never[]>(
  "/tvd/appuser/getLastWeekStatisticsDetail",
);

/** Returns last week's score for the pop-up on the home tab; empty if there is none. */
export const getLastWeekStatisticsMaskApi = postWithoutArgs<(WeekScore & { content: string }) | never[]>(
  "/tvd/appuser/getLastWeekStatisticsMask",
);

/** Returns the figures for the picture that engineers can share after finishing an order. */
export const getHistoryStatisticsApi = postWithoutArgs<{
  registerDays: NumberLike;
  finishedCount: NumberLike;
  goodReviewCount: NumberLike;
}>("/tvd/appuser/getHistoryStatistics");
