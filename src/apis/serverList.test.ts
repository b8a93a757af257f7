import { expect, test } from "vitest";
import { listOf, recordsOf, type ServerList } from "./serverList";

test.each<[ServerList<string>, string[]]>([
  [
    ["a", "b"],
    ["a", "b"],
  ],
  [
    ["a", null, "b"],
    ["a", "b"],
  ],
  [{ 0: "a", 2: "b" }, ["a", "b"]],
  [{}, []],
  [null, []],
  [undefined, []],
])("reads %j as %j", (sent, rows) => expect(listOf(sent)).toEqual(rows));

test.each([
  ["a text", "锁", []],
  ["a single record instead of a list", { productName: "锁", batch: 1 }, []],
  ["a list that also holds a text", [{ productName: "锁" }, "门"], [{ productName: "锁" }]],
])("returns only the records of %s", (_, sent, rows) => {
  expect(recordsOf(sent as ServerList<{ productName: string }>)).toEqual(rows);
});
