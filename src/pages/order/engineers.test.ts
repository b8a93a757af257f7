import { expect, test } from "vitest";
import { engineersOf, withOutlet } from "./engineers";

const [wang, li] = [
  { id: 1, name: "王师傅", mobile: "13800000001" },
  { id: 2, name: "李师傅", mobile: "13800000002" },
];
const groups = { a: { groupMembers: [wang, li] }, b: { groupMembers: { 0: { ...wang, id: "1" } } } };

test.each([
  ["service", [wang, li], ["网点", "王师傅", "李师傅"]],
  ["dispatcher", [wang], ["王师傅"]],
  ["groupLeader", groups, ["网点", "王师傅", "李师傅"]],
  ["engineer", { name: "王师傅", mobile: "13800000001" }, ["王师傅"]],
  ["engineer", undefined, []],
  ["somebody", [wang], []],
])("whose schedule a %s may see", (role, members, names) => {
  expect(withOutlet(engineersOf(members as never, role)).map(({ name }) => name)).toEqual(names);
});
