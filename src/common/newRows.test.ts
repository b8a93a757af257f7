import { expect, test } from "vitest";
import { newRows } from "./newRows";

const row = (name: string) => ({ name, createTime: "09:30" });

test.each([
  ["the newest first", ["a", "b"], ["c", "a", "b"], ["c"]],
  ["the newest last", ["a"], ["a", "c"], ["c"]],
  ["one equal to an earlier one", ["a"], ["a", "a"], ["a"]],
  ["nothing new", ["a", "b"], ["a", "b"], []],
])("new rows are found among the records: %s", (_, before, now, found) => {
  expect(newRows(before.map(row), now.map(row))).toEqual(found.map(row));
});
