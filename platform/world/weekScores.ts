import type { WeekReport } from "@/apis/catalogue/weekScores";
import type { Engineer } from "./engineers";
import { slice } from "./slice";
import { dayText, daysAfter } from "./times";
import type { World } from "./world";

/** Returns last week, from Monday to Sunday. */
function lastWeek(world: World) {
  const today = dayText(world.now());
  const weekday = (new Date(`${today}T00:00Z`).getUTCDay() + 6) % 7;
  return { startDate: daysAfter(today, -weekday - 7), endDate: daysAfter(today, -weekday - 1) };
}

/** Returns last week's figures. Each of the four rates gives up to 25 points. */
export const weekReport = (world: World): WeekReport => ({
  statistics: { appointInTimeRate: "0.98", signInTimeRate: 1, complaintRate: 0.04, assignRate: 0.0833 },
  statistics_score: {
    appointInTimeRateScore: "24.5",
    signInTimeRateScore: 25,
    complaintRateScore: 20,
    assignRateScore: 15,
  },
  appointInTimeRateDiff: 0.0325,
  signInTimeRateDiff: 0,
  complaintRateDiff: "-0.02",
  assignRateDiff: 0.0167,
  score: "84.50",
  judge: "良好",
  city: "杭州市",
  rank: 128,
  ...lastWeek(world),
});

/** Whether the app should show last week's figures to the engineer. It shows them once. */
export const weekNews = slice<Engineer, { isDue: boolean }>(() => ({ isDue: false }));
