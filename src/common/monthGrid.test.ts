import { expect, test } from "vitest";
import { monthAfter, monthGrid } from "./monthGrid";

test.each([
  ["2024-05", "2024-04-28", "2024-06-08"],
  ["2024-09", "2024-09-01", "2024-10-12"],
  ["2024-01", "2023-12-31", "2024-02-10"],
  ["2024-12", "2024-12-01", "2025-01-11"],
  ["2024-02", "2024-01-28", "2024-03-09"],
])("%s is shown from Sunday %s to %s, each day once", (month, first, last) => {
  const days = monthGrid(month);
  expect([days[0], days.at(-1), new Set(days).size]).toEqual([first, last, 42]);
  expect(days).toEqual([...days].sort());
});

test.each([
  ["2024-12", 1, "2025-01"],
  ["2024-01", -1, "2023-12"],
  ["2024-02", 12, "2025-02"],
])("%s plus %i months is %s", (month, months, result) => expect(monthAfter(month, months)).toBe(result));
