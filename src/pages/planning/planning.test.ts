import { expect, test } from "vitest";
import { calendarRequest, dayInMonth, marksOfMonth } from "./planning";

const members = [
  { id: 7, name: "陈建国" },
  { id: 9, name: "王五" },
];

test.each([
  ["all engineers", { group: "", engineer: "" }, {}],
  ["one engineer", { group: "", engineer: 9 }, { engineerId: "[9]" }],
  ["a whole group", { group: "2", engineer: "" }, { groupId: "2", engineerId: "[7,9]" }],
  ["one member of a group", { group: "2", engineer: 7 }, { groupId: "2", engineerId: "[7]" }],
])("requests the visits of %s", (_, chosen, sent) => {
  const date = "2024-05-06";
  expect(calendarRequest({ date, ...chosen }, members)).toEqual({ date, ...sent });
});

test.each([
  ["opens the current month with today", "2024-05", "2024-06-20", "2024-05-17"],
  ["opens another month with its first day", "2024-08", "2024-05-20", "2024-08-01"],
  ["opens the current month of another year with today's date in it", "2023-05", "2024-08-03", "2023-05-17"],
  ["keeps the day when only the year changes", "2025-08", "2024-08-03", "2025-08-03"],
  [
    "uses the last day of the month if the day does not exist in that year",
    "2025-02",
    "2024-02-29",
    "2025-02-28",
  ],
])("%s", (_, month, chosen, day) => {
  expect(dayInMonth(month, chosen, "2024-05-17")).toBe(day);
});

test("reads the counts of a month when the servers send them as a record with gaps", () => {
  const statistics = { 0: { totalCount: "2" }, 1: null, 2: { totalCount: 0 }, 3: { totalCount: 1 } };
  expect(marksOfMonth("2024-05-17", statistics)).toEqual({
    "2024-05-01": "2单",
    "2024-05-02": "",
    "2024-05-03": "",
    "2024-05-04": "1单",
  });
});
