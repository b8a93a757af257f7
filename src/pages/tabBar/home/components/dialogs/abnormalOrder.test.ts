import { expect, test, vi } from "vitest";
import { clockText, mainStep } from "./abnormalOrder";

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
