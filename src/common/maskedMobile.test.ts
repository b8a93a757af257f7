import { expect, test } from "vitest";
import { maskedMobile } from "./maskedMobile";

test.each([
  // The middle digits are the first ones again.
  ["13813813800", "138****3800"],
  ["", ""],
  [undefined, ""],
])("%o is shown as %o", (mobile, shown) => {
  expect(maskedMobile(mobile)).toBe(shown);
});
