import { expect, test } from "vitest";
import { listOf, type ServerList } from "./serverList";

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
])("%j holds %j", (sent, rows) => expect(listOf(sent)).toEqual(rows));
