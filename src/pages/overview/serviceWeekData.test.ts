import { expect, test } from "vitest";
import type { WeekReport } from "@/apis/catalogue/weekScores";
import { ratesOf } from "./serviceWeekData";

test("shows rates in percent, with their change since the week before", () => {
  const week = {
    statistics: { appointInTimeRate: "0.12345", signInTimeRate: 1, complaintRate: 0.07, assignRate: 0 },
    appointInTimeRateDiff: "0.0325",
    signInTimeRateDiff: 0,
    complaintRateDiff: -0.29,
    assignRateDiff: "-0.005",
  } as WeekReport;
  expect(ratesOf(week).map(({ rate, isUp, change }) => [rate, isUp, change])).toEqual([
    [12.35, true, "较上周增长3.25%"],
    [100, true, "较上周增长0%"],
    [7, false, "较上周下降29%"],
    [0, false, "较上周下降0.5%"],
  ]);
});
