import type { WeekScore } from "@/apis/catalogue/engineer";
import type { Engineer } from "./engineers";
import { slice } from "./slice";
import { dayText, daysAfter } from "./times";
import type { World } from "./world";

/** Monday to Sunday, before this week. */
function lastWeek(world: World) {
  const today = dayText(world.now());
  const weekday = (new Date(`${today}T00:00Z`).getUTCDay() + 6) % 7;
  return { startDate: daysAfter(today, -weekday - 7), endDate: daysAfter(today, -weekday - 1) };
}

export const weekScore = (world: World): WeekScore => ({
  statistics_score: {
    appointInTimeRateScore: "24.5",
    signInTimeRateScore: 25,
    complaintRateScore: 20,
    assignRateScore: 15,
  },
  score: "84.50",
  judge: "良好",
  city: "杭州市",
  ...lastWeek(world),
});

/** Whether his app shall show him last week's figures; it is told once. */
export const weekNews = slice<Engineer, { isDue: boolean }>(() => ({ isDue: false }));
