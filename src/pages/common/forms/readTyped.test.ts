import { mount } from "@vue/test-utils";
import { expect, test } from "vitest";
import { h } from "vue";
import { cleanCode, cleanMobile, cleanNumber } from "./cleanNumber";
import { readTyped } from "./readTyped";

const code = (typed: string) => cleanCode(typed, 6);
const money = (typed: string) => cleanNumber(typed);

/** "|" marks the cursor. */
test.each<
  [string, (typed: string) => string, before: string, typed: string, inputType: string, after: string]
>([
  ["no digit more than a mobile number has", cleanMobile, "138|00000001", "5", "insertText", "138|00000001"],
  ["a missing digit", cleanMobile, "138|0000001", "5", "insertText", "1385|0000001"],
  ["a pasted number, cut", cleanMobile, "|", "+86 138 0000 00019", "insertFromPaste", "13800000001|"],
  ["the first digit after a country code", cleanMobile, "86|", "1", "insertText", "1|"],
  ["a number that the keyboard inserts", cleanMobile, "|", "138 0000 0001", "insertText", "13800000001|"],
  ["no character more than a code has", code, "12|3456", "A", "insertText", "12|3456"],
  ["a digit in place of a leading zero", money, "0|", "5", "insertText", "5|"],
  ["a whole digit of an amount with all decimals", money, "1|2.34", "9", "insertText", "19|2.34"],
  ["a whole digit after the leading zero", money, "0|.55", "1", "insertText", "1|.55"],
  [
    "a number that the keyboard inserts before a digit",
    cleanMobile,
    "|1",
    "13800000001",
    "insertText",
    "13800000001|",
  ],
  ["no third decimal", money, "12.|34", "5", "insertText", "12.|34"],
])("takes %s", (_case, clean, before, typed, inputType, after) => {
  const page = mount(() => h("input"), { attachTo: "body" });
  const field = page.get("input").element;
  const start = before.indexOf("|");
  field.focus();
  field.value = before.replace("|", typed);
  field.setSelectionRange(start + typed.length, start + typed.length);
  field.addEventListener("input", (event) => readTyped(event, clean));
  field.dispatchEvent(new InputEvent("input", { inputType, data: typed }));
  const cursor = field.selectionStart ?? 0;
  expect(`${field.value.slice(0, cursor)}|${field.value.slice(cursor)}`).toBe(after);
  page.unmount();
});
