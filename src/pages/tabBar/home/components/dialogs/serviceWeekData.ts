import { $apis } from "@/apis";
import type { WeekScore } from "@/apis/catalogue/weekScores";

export type LastWeek = WeekScore & { content: string };

/** Loads last week's scores, if the servers want them shown. */
export async function findServiceWeekData(): Promise<{ week: LastWeek } | undefined> {
  const { data } = await $apis.getLastWeekStatisticsMaskApi();
  return data && "statistics_score" in data ? { week: data } : undefined;
}
