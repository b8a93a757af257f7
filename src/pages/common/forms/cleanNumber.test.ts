import { expect, test } from "vitest";
import { cleanMobile, cleanNumber } from "./cleanNumber";

test.each([
  ["0.29", 2, "0.29"],
  ["1.15", 2, "1.15"],
  ["12.345", 2, "12.34"],
  ["0.999", 2, "0.99"],
  ["12.", 2, "12."],
  [".5", 2, "0.5"],
  ["12。5", 2, "12.5"],
  ["1.2.3", 2, "1.23"],
  ["1,000.50", 2, "1000.50"],
  ["007", 2, "7"],
  ["0", 2, "0"],
  ["-5元", 2, "5"],
  ["12.5", 0, "12"],
  ["", 2, ""],
])("of %j with %i decimals stays %j", (typed, decimals, text) => {
  expect(cleanNumber(typed, decimals)).toBe(text);
});

test.each(["138 0000 0001", "+86 138-0000-0001", "008613800000001", " 138000000019"])(
  "a mobile number copied as %j is whole",
  (copied) => expect(cleanMobile(copied)).toBe("13800000001"),
);
