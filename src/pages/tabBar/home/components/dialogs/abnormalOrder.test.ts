import { expect, test, vi } from "vitest";
import { clockText, mainStep } from "./abnormalOrder";

vi.mock("@/apis", () => ({ $apis: {} }));

test.each([
  [0, "00:00"],
  [125, "02:05"],
  [3725, "01:02:05"],
  [360_000, "100:00:00"],
])("%i seconds are %s", (seconds, text) => expect(clockText(seconds)).toBe(text));

test("calling the customer comes before the visit, whatever the order", () => {
  expect(mainStep(["reassign", "signIn", "appoint"])?.text).toBe("联系客户");
  expect(mainStep(["reassign", "close"])).toBeUndefined();
});
