import { expect, test } from "vitest";
import { citiesOf, districtTexts, formatData, removeArea, replaceArea, reformattedData } from "./areaTexts";

const hangzhou = "浙江省|杭州市|西湖区|滨江区";
const ningbo = "浙江省|宁波市|鄞州区";

test.each([
  [
    "are grouped by city, in the order of the cities",
    ["浙江省|杭州市|西湖区", ningbo, "浙江省|杭州市|滨江区"],
    [hangzhou, ningbo],
  ],
  ["are read without their street", ["浙江省|杭州市|西湖区|翠苑街道"], ["浙江省|杭州市|西湖区"]],
  [
    "belong to the city of that name, whatever its province",
    ["浙江省|杭州市|西湖区", "某省|杭州市|滨江区"],
    ["浙江省|杭州市|西湖区|滨江区"],
  ],
  ["may be missing", [], []],
])("stored districts %s", (_, stored, shown) => {
  expect(reformattedData(citiesOf(stored))).toEqual(shown);
});

test("sends each district once, even if several areas contain it", () => {
  const areas = formatData([hangzhou, ningbo, "浙江省|杭州市|滨江区|上城区"]);
  expect(districtTexts(areas)).toEqual([
    "浙江省|杭州市|西湖区",
    "浙江省|杭州市|滨江区",
    "浙江省|宁波市|鄞州区",
    "浙江省|杭州市|上城区",
  ]);
  expect(districtTexts([])).toEqual([]);
});

test("replaces a changed area in its place, merges equal areas and removes them together", () => {
  const areas = formatData([hangzhou, ningbo, ningbo]);
  expect(replaceArea(areas, areas[0], "浙江省|温州市|鹿城区")).toEqual(
    formatData(["浙江省|温州市|鹿城区", ningbo]),
  );
  expect(replaceArea(areas, areas[0], ningbo)).toEqual(formatData([ningbo, ningbo]));
  expect(removeArea(areas, areas[1])).toEqual(formatData([hangzhou]));
});
