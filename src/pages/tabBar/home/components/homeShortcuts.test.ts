import { expect, test } from "vitest";
import { homeShortcuts } from "./homeShortcuts";

const school = { name: "学习中心", pageName: "examIndex" };

test.each<[string, Parameters<typeof homeShortcuts>[0], string[]]>([
  [
    "the first kind, its number as a text",
    [{ sub_type: 2 }, { sub_type: "1", children: [school] }],
    ["学习中心"],
  ],
  ["another kind only", [{ sub_type: 2, children: [school] }], []],
  ["no entries", [{ sub_type: 1 }], []],
  ["nothing", undefined, []],
])("shows %s", (_, groups, names) => {
  expect(homeShortcuts(groups).map(({ name }) => name)).toEqual(names);
});

test("leaves the kept entries as the servers sent them", () => {
  const entry = { name: "客服", cornerMark: "联系客服" };
  expect(homeShortcuts([{ sub_type: 1, children: [entry] }])).toMatchObject([
    { isCallService: 1, cornerMark: "" },
  ]);
  expect(entry).toEqual({ name: "客服", cornerMark: "联系客服" });
});
