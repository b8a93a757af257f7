import { expect, test } from "vitest";
import { homeShortcuts } from "./homeShortcuts";

const school = { name: "学习中心", pageName: "examIndex" };

test.each<[string, Parameters<typeof homeShortcuts>[0], string[]]>([
  [
    "the first kind of group, with its number as a text",
    [{ sub_type: 2 }, { sub_type: "1", children: [school] }],
    ["学习中心"],
  ],
  ["no other kind of group", [{ sub_type: 2, children: [school] }], []],
  ["a group without entries", [{ sub_type: 1 }], []],
  ["a missing answer", undefined, []],
])("shows the shortcuts in %s", (_, groups, names) => {
  expect(homeShortcuts(groups).map(({ name }) => name)).toEqual(names);
});

test("does not change the stored entries", () => {
  const entry = { name: "客服", cornerMark: "联系客服" };
  expect(homeShortcuts([{ sub_type: 1, children: [entry] }])).toMatchObject([
    { isCallService: 1, cornerMark: "" },
  ]);
  expect(entry).toEqual({ name: "客服", cornerMark: "联系客服" });
});
