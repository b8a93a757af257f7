import { afterEach, expect, test, vi } from "vitest";
import {
  dateToTimestamp,
  daysBetween,
  formatDate,
  formateDate,
  getCurYear,
  getDateRange,
  readDate,
  timeHandler,
  weekdayOf,
} from "./dates";

afterEach(() => vi.useRealTimers());

test.each([
  ["2024-05", "2024-05-01T00:00+08:00"],
  ["2024-05-20", "2024-05-20T00:00+08:00"],
  ["2024-05-20 09:30", "2024-05-20T09:30+08:00"],
  ["2024/5/20 09:30:15", "2024-05-20T09:30:15+08:00"],
  ["2024-05-20 09:30:15.0", "2024-05-20T09:30:15+08:00"],
  ["2024-05-20T01:30:00Z", "2024-05-20T09:30+08:00"],
])("reads %s as Beijing time", (text, moment) => expect(readDate(text)).toEqual(new Date(moment)));

test("writes Beijing time", () => {
  expect(formatDate("YYYY-mm-dd HH:MM:SS", "2024-01-05 09:03:07")).toBe("2024-01-05 09:03:07");
  expect(formatDate("YYYY-mm-dd HH:MM", new Date("2024-01-04T16:01Z"))).toBe("2024-01-05 00:01");
  expect(formatDate("YY/m/d", "2024-01-05")).toBe("2024/1/5");
  expect(formateDate("2024-01-05", true)).toBe("2024年01月05日");
  expect(() => dateToTimestamp("")).toThrow("未输入日期");
});

// The tests run in New York time, where clocks change on this day.
test.each(["2024-03-10T00:00+08:00", "2024-03-10T23:59+08:00"])("counts days from today at %s", (now) => {
  vi.useFakeTimers({ now: new Date(now) });
  expect(getDateRange(10, "before")).toEqual(["2024-02-29", "2024-03-10"]);
  expect(getDateRange(7, "after")).toEqual(["2024-03-10", "2024-03-17"]);
  expect(daysBetween("2024-03-17", formateDate())).toBe(-7);
});

test("returns weekdays, and the new year from its first minute in Beijing", () => {
  expect(["2024-05-19", "2024-05-25"].map(weekdayOf)).toEqual([0, 6]);
  vi.useFakeTimers({ now: new Date("2024-12-31T16:00Z") });
  expect(getCurYear()).toBe(2025);
});

test("formats a remaining time", () => {
  expect([timeHandler(90061), timeHandler("59"), timeHandler(90061, false)]).toEqual([
    "1天01小时01分钟01秒",
    "00小时00分钟59秒",
    "1-01:01:01",
  ]);
});

test("uses the servers' time from the start if a server has answered before", async () => {
  const { setClock } = await import("./clock");
  setClock({ date: "Sat, 04 Jan 2020 16:00:00 GMT" });
  vi.resetModules();
  const restarted = await import("./dates");
  expect(restarted.formateDate()).toBe("2020-01-05");
});
