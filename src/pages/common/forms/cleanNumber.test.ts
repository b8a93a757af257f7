import { expect, test } from "vitest";
import { cleanCode, cleanMobile, cleanNumber, cleanWholeInput } from "./cleanNumber";

test.each([
  ["0.29", 2, "0.29"],
  ["1.15", 2, "1.15"],
  ["12.345", 2, "12.34"],
  ["0.999", 2, "0.99"],
  ["3.255", 3, "3.255"],
  ["12.", 2, "12."],
  [".5", 2, "0.5"],
  ["12。5", 2, "12.5"],
  ["3,2", 2, "3.2"],
  ["3，25", 3, "3.25"],
  ["3,255", 3, "3.255"],
  ["1.2.3", 2, "1.23"],
  ["1,000", 2, "1000"],
  ["1,000.50", 2, "1000.50"],
  ["1,000,000", 3, "1000000"],
  ["１２．５", 2, "12.5"],
  ["007", 2, "7"],
  ["0", 2, "0"],
  ["-5元", 2, "5"],
  ["12.5", 0, "12"],
  ["12,5", 0, "12"],
  ["", 2, ""],
])("cleans %j with %i decimals to %j", (typed, decimals, text) => {
  expect(cleanNumber(typed, decimals)).toBe(text);
});

test("ignores digits after a decimal point in a whole number", () => {
  const typeAll = (keys: string) => [...keys].reduce((text, key) => cleanWholeInput(text + key), "");
  expect(typeAll("12.5")).toBe("12.");
  expect(typeAll("125")).toBe("125");
});

test.each([
  "138 0000 0001",
  "+86 138-0000-0001",
  "008613800000001",
  " 138000000019",
  "1３800０00001",
  "\u202d138\u00a00000\u00a00001\u202c",
])("cleans a mobile number copied as %j", (copied) => expect(cleanMobile(copied)).toBe("13800000001"));

test.each([
  [" 12 34 56 ", 6, "123456"],
  ["\u00a0１２３\u3000４５６７", 6, "123456"],
  ["QL2024 0501\n", undefined, "QL20240501"],
  ["ｓｎ－０１\u200b", undefined, "sn-01"],
  ["浙A·12345", undefined, "浙A·12345"],
])("cleans a code copied as %j with at most %s characters to %j", (copied, length, code) =>
  expect(cleanCode(copied, length)).toBe(code),
);
