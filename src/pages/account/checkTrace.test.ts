/*
 * Pins how the servers' JSON text becomes timeline steps: an array is reversed, while broken JSON,
 * a value that isn't an array and missing text all give no steps.
 */
import { expect, test } from "vitest";
import { traceOf } from "./checkTrace";

const entry = (trace: string) => ({ createTime: "2024-05-06 10:20:30", trace });

test.each([
  [JSON.stringify([entry("A"), entry("B"), entry("C")]), ["C", "B", "A"]],
  ["[{", []],
  ["{}", []],
  [undefined, []],
])("shows the review steps of a bill, latest first, for the text %s", (text, found) => {
  expect(traceOf(text).map(({ text }) => text)).toEqual(found);
});
