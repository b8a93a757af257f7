import { expect, it } from "vitest";
import { displayTags } from "./displayTags";

const table = {
  blueTags: ["系统更新", "费用"],
  redTags: { 0: "重要" },
  yellowTags: ["费用"],
  orangeTags: null,
};

it.each([
  ["费用, 重要", ["blueTags 费用", "yellowTags 费用", "redTags 重要"]],
  ["没有颜色", []],
  ["", []],
  [undefined, []],
])("returns the tags %j with their colours", (tags, shown) => {
  expect(displayTags(tags, table).map(({ color, name }) => `${color} ${name}`)).toEqual(shown);
});
