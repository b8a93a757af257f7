import { expect, test } from "vitest";
import { newRows } from "./newRows";

const row = (name: string) => ({ name, createTime: "09:30" });

test.each([
  ["the newest are first", ["a", "b"], ["c", "a", "b"], ["c"]],
  ["the newest are last", ["a"], ["a", "c"], ["c"]],
  ["a new one equals an earlier one", ["a"], ["a", "a"], ["a"]],
  ["there are none", ["a", "b"], ["a", "b"], []],
])("finds the new rows in a list of records: %s", (_, before, now, found) => {
  expect(newRows(before.map(row), now.map(row))).toEqual(found.map(row));
});
