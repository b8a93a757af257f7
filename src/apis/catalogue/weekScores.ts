import { postWithoutArgs } from "../endpoint";
import type { NumberLike } from "../types";

type WeekRate = "appointInTimeRate" | "signInTimeRate" | "complaintRate" | "assignRate";

export interface WeekScore {
  statistics_score: Record<`${WeekRate}Score`, NumberLike>;
  score: NumberLike;
  judge: string;
  city: string;
  /** Among the engineers of his city. */
  rank: NumberLike;
  startDate: string;
  endDate: string;
}

/** Rates and their changes are fractions. */
export interface WeekReport extends WeekScore, Record<`${WeekRate}Diff`, NumberLike> {
  statistics: Record<WeekRate, NumberLike>;
}

/** Empty when he had no orders. */
export const getLastWeekStatisticsDetailApi = postWithoutArgs<WeekReport | never[]>(
  "/tvd/appuser/getLastWeekStatisticsDetail",
);

/** For the home tab's pop-up; empty when there is nothing to tell. */
export const getLastWeekStatisticsMaskApi = postWithoutArgs<(WeekScore & { content: string }) | never[]>(
  "/tvd/appuser/getLastWeekStatisticsMask",
);

/** The figures on the picture that is shared after a finished order. */
export const getHistoryStatisticsApi = postWithoutArgs<{
  registerDays: NumberLike;
  finishedCount: NumberLike;
  goodReviewCount: NumberLike;
}>("/tvd/appuser/getHistoryStatistics");
