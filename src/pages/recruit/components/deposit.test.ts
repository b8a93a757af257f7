import { expect, test } from "vitest";
import { isDepositDone } from "./deposit";

test.each([
  [undefined, false],
  ["", false],
  [999.99, false],
  [1000, true],
  ["1000.00", true],
])("a deposit of %s is enough: %s", (held, isDone) => {
  expect(isDepositDone(held)).toBe(isDone);
});
