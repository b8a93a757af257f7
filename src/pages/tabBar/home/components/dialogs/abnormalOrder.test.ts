import { afterEach, expect, test, vi } from "vitest";
import { clockText, endOf, mainStep } from "./abnormalOrder";

vi.mock("@/apis", () => ({ $apis: {} }));

test.each([
  [0, "00:00"],
  [125, "02:05"],
  [3725, "01:02:05"],
  [360_000, "100:00:00"],
])("shows %i seconds as %s", (seconds, text) => expect(clockText(seconds)).toBe(text));

test("offers to call the customer before the visit, whatever the order of the steps", () => {
  expect(mainStep(["reassign", "signIn", "appoint"])?.text).toBe("联系客户");
  expect(mainStep(["reassign", "close"])).toBeUndefined();
});

afterEach(() => void vi.useRealTimers());

test("moves the end of the countdown only when the servers change it", () => {
  vi.useFakeTimers({ now: 1_000_000_000 });
  const start = Date.now();
  const ends = [
    [0, 600],
    [60, 538], // The answer took 2 s.
    [60, 900],
    [1000, 0],
    [500, -1],
    [0, 300],
  ].map(([passed, seconds]) => {
    vi.advanceTimersByTime(passed * 1000);
    return (endOf(seconds) - start) / 1000;
  });
  expect(ends).toEqual([600, 600, 1020, 1020, 1020, 1920]);
});
