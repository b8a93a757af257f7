import { expect, test } from "vitest";
import { searchPeople } from "./searchPeople";

const people = [
  { name: "李志强", mobile: "13800000004" },
  { name: "赵明亮", mobile: "13800000006" },
];

test("finds people by parts of their names and numbers", () => {
  const countOf = (text: string) => searchPeople(people, text).length;
  expect(["", " 明 ", "0004", "138 0000 0004", "王"].map(countOf)).toEqual([2, 1, 1, 1, 0]);
});
