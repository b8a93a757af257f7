import { expect, test } from "vitest";
import { choose, conditionsOf, searchFields, summaryOf } from "./searchConditions";

const [category, area, sort] = conditionsOf(
  {
    serviceCategoryList: { 空调: 5, 冰箱: 2 },
    serviceAreaList: { 滨江区: 9, 西湖区: "3" },
    orderByList: { 价格最高: "dearest" },
  },
  ["category", "area", "sort"],
);

test("sends the chosen filters in the format of the servers", () => {
  const chosen = {
    category: choose(category, [], "5"),
    area: choose(area, choose(area, choose(area, [], "3"), 9), "3"),
    sort: choose(sort, ["newest"], "dearest"),
  };
  expect(searchFields(chosen, true)).toEqual({
    serviceCategoryList: '["5"]',
    serviceAreaList: "[9]",
    orderByField: ["dearest"],
    reOffer: 1,
  });
  expect(searchFields({ category: [], area: [], sort: [] }, false)).toEqual({
    serviceCategoryList: "[]",
    serviceAreaList: "[]",
    orderByField: [],
  });
});

test("names a filter after its choice, or by its own name if several are chosen", () => {
  expect(category.options.map(({ label }) => label)).toEqual(["冰箱", "空调"]);
  expect([[], ["2"], ["2", "5"]].map((chosen) => summaryOf(category, chosen))).toEqual([
    "",
    "冰箱",
    "服务品类",
  ]);
});
