import { expect, test, vi } from "vitest";
import { computed } from "vue";
import { addDays, formateDate } from "@/common/utils/dates";
import { isOver, isTooFar, limitOf, periodsOn, visitIn } from "./visitTime";

const periods = { 0: "08:00-10:00", 1: "10:00-12:00" };

test.each([
  ["2024-05-09", [true, true]],
  ["2024-05-10", [true, false]],
  ["2024-05-11", [false, false]],
  ["", [false, false]],
])("marks which periods of %s are over: %s", (day, over) => {
  const listed = periodsOn(day, periods, { 1: "2" }, new Date("2024-05-10T10:01+08:00"));
  expect(listed.map(({ hasEnded }) => hasEnded)).toEqual(over);
  expect(listed.map(({ count }) => count)).toEqual([0, 2]);
});

test.each([
  ["2024-05-09", "", true],
  ["2024-05-10", "08:00-10:00", true],
  ["2024-05-10", "10:00-12:00", false],
  ["2024-05-10", "", false],
  ["", "08:00-10:00", false],
])("a visit on %s %s is over: %s", (date, periodText, expected) =>
  expect(isOver({ date, periodText }, new Date("2024-05-10T10:01+08:00"))).toBe(expected),
);

test("notices that a period has ended while the page is open", async () => {
  vi.useFakeTimers({ now: new Date("2024-05-10T19:59+08:00") });
  vi.resetModules();
  const { periodsOn } = await import("./visitTime");
  const evening = computed(() => periodsOn("2024-05-10", { 5: "18:00-20:00" })[0]);
  expect(evening.value?.hasEnded).toBe(false);
  vi.advanceTimersByTime(2 * 60_000);
  expect(evening.value?.hasEnded).toBe(true);
  vi.useRealTimers();
});

test.each([
  ["2024-05-20 10:00-12:00", { date: "2024-05-20", time: "1", periodText: "10:00-12:00" }],
  ["2024-05-20(08:00-10:00)", { date: "2024-05-20", time: "0", periodText: "08:00-10:00" }],
  ["", { date: "", time: "", periodText: "" }],
])("reads the visit from the order's text '%s'", (text, visit) =>
  expect(visitIn(text, periods)).toEqual(visit),
);

test.each([
  ["0", false],
  [15, false],
  ["", true],
  [null, true],
  [undefined, true],
])("allows a visit in a year for a limit of %s days: %s", (appointDays, isAllowed) => {
  // Servers send null for a missing number, although it is not in the type.
  const limit = limitOf({ members: null, appointDays: appointDays as undefined });
  expect(isTooFar("2999-01-01", limit)).toBe(!isAllowed);
});

test.each([0, 7])("allows visits until %s days from today, and no later", (limitDays) => {
  const last = addDays(formateDate(), limitDays);
  expect([isTooFar(last, limitDays), isTooFar(addDays(last, 1), limitDays)]).toEqual([false, true]);
});
