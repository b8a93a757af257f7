import { expect, test } from "vitest";
import { scheduleDays } from "./serviceSchedule";

test.each([
  ["2024-05-26", "2024-05-19", "2024-06-01"],
  ["2024-05-27", "2024-05-26", "2024-06-08"],
  ["2024-06-01", "2024-05-26", "2024-06-08"],
])("shows on %s two weeks from Sunday %s to %s", (today, first, last) => {
  const days = scheduleDays(today);
  expect([days[0]?.date, days.at(-1)?.date, days.length]).toEqual([first, last, 14]);
});

test("marks days that are over or more than a week ahead as out of range", () => {
  const near = scheduleDays("2024-05-27").filter(({ isOutOfRange }) => !isOutOfRange);
  expect(near.map(({ label }) => label)).toEqual(["27", "28", "29", "30", "31", "01", "02", "03"]);
});
