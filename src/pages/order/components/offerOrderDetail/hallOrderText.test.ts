import { expect, test } from "vitest";
import { priceOf, remarkText } from "./hallOrderText";

test.each([
  [undefined, "暂无"],
  ["--", "暂无"],
  [String.raw`门厚 50mm\r\n请带开孔工具/n<b>尽快</b>`, "门厚 50mm\n请带开孔工具\n<b>尽快</b>"],
])("formats the remark %o", (remark, text) => {
  expect(remarkText(remark)).toBe(text);
});

test("shows an exclusive price of 0, but nothing when the price is missing", () => {
  expect(priceOf("exclusive", { bargainAmount: 0 })).toBe(0);
  expect(priceOf("exclusive", {})).toBe("");
});
