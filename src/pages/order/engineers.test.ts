import { expect, test } from "vitest";
import { bookedMobile, engineersOf, withOutlet } from "./engineers";

const [wang, li] = [
  { id: 1, name: "王师傅", mobile: "13800000001" },
  { id: 2, name: "李师傅", mobile: "13800000002" },
];
const groups = { a: { groupMembers: [wang, li] }, b: { groupMembers: { 0: { ...wang, id: "1" } } } };

const self = { name: "王师傅", mobile: "13800000001" };

test.each([
  ["a provider or dispatcher", [wang, li], ["网点", "王师傅", "李师傅"]],
  ["a dispatcher with one engineer", [wang], ["王师傅"]],
  ["a provider whose list comes as a map", { 0: wang, 1: li }, ["网点", "王师傅", "李师傅"]],
  ["a group leader", groups, ["网点", "王师傅", "李师傅"]],
  ["an engineer", self, ["王师傅"]],
  ["an engineer without a name", { name: null, mobile: "13800000001" }, [null]],
  ["somebody without engineers", {}, []],
  ["somebody without an answer", undefined, []],
])("lists the engineers of %s", (_, members, names) => {
  expect(withOutlet(engineersOf(members as never)).map(({ name }) => name)).toEqual(names);
});

test.each([
  ["the signed-in engineer by the number they call from", self, "13900000009"],
  ["a dispatcher's only engineer by that engineer's own number", [wang], wang.mobile],
])("books %s", (_, members, mobile) => {
  const [engineer] = engineersOf(members as never);
  expect(bookedMobile(engineer, "13900000009")).toBe(mobile);
});
