import { expect, test } from "vitest";
import { maskedMobile } from "./maskedMobile";

test.each([
  // The hidden digits also occur at the beginning, where they must stay.
  ["13813813800", "138****3800"],
  ["", ""],
  [undefined, ""],
])("%o is shown as %o", (mobile, shown) => {
  expect(maskedMobile(mobile)).toBe(shown);
});
