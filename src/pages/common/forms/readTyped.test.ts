import { mount } from "@vue/test-utils";
import { expect, test } from "vitest";
import { h } from "vue";
import { cleanCode, cleanMobile, cleanNumber, toHalfWidth } from "./cleanNumber";
import { readTyped } from "./readTyped";

const code = (typed: string) => cleanCode(typed, 6);
const money = (typed: string) => cleanNumber(typed);
const available = (typed: string) => (Number(cleanNumber(typed)) > 1234.56 ? "1234.56" : cleanNumber(typed));

/** "|" marks the cursor. */
test.each<[string, (typed: string) => string, before: string, typed: string, after: string]>([
  ["no digit more than a mobile number has", cleanMobile, "138|00000001", "5", "138|00000001"],
  ["a missing digit", cleanMobile, "138|0000001", "5", "1385|0000001"],
  ["a pasted number, cut", cleanMobile, "|", "+86 138 0000 00019", "13800000001|"],
  ["the first digit after a country code", cleanMobile, "86|", "1", "1|"],
  ["a number that the keyboard inserts", cleanMobile, "|", "138 0000 0001", "13800000001|"],
  ["no character more than a code has", code, "12|3456", "A", "12|3456"],
  ["a digit in place of a leading zero", money, "0|", "5", "5|"],
  ["a whole digit of an amount with all decimals", money, "1|2.34", "9", "19|2.34"],
  ["a whole digit after the leading zero", money, "0|.55", "1", "1|.55"],
  ["a number that the keyboard inserts before a digit", cleanMobile, "|1", "13800000001", "13800000001|"],
  ["no third decimal", money, "12.|34", "5", "12.|34"],
  ["a zero in front of a digit", money, "|7", "0", "|7"],
  ["a pasted amount with all its digits", money, "|", "12345.67", "12345.67|"],
  ["at most the amount that is available", available, "999|", "9", "1234.56|"],
  ["at most that amount, typed in the middle", available, "99|9.50", "9", "123|4.56"],
  ["a letter in front of a full-width one", toHalfWidth, "|Ａ1", "b", "b|A1"],
])("takes %s", (_case, clean, before, typed, after) => {
  const page = mount(() => h("input"), { attachTo: "body" });
  const field = page.get("input").element;
  const start = before.indexOf("|");
  field.focus();
  field.value = before.replace("|", typed);
  field.setSelectionRange(start + typed.length, start + typed.length);
  field.addEventListener("input", (event) => readTyped(event, clean));
  field.dispatchEvent(new InputEvent("input", { data: typed }));
  const cursor = field.selectionStart ?? 0;
  expect(`${field.value.slice(0, cursor)}|${field.value.slice(cursor)}`).toBe(after);
  page.unmount();
});
