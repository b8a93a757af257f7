import { expect, test } from "vitest";
import { citiesOf, districtTexts, formatData, removeArea, replaceArea, reformattedData } from "./areaTexts";

const hangzhou = "浙江省|杭州市|西湖区|滨江区";
const ningbo = "浙江省|宁波市|鄞州区";

test.each([
  [
    "districts of one city stand together, in the order of the cities",
    ["浙江省|杭州市|西湖区", ningbo, "浙江省|杭州市|滨江区"],
    [hangzhou, ningbo],
  ],
  ["a street does not count", ["浙江省|杭州市|西湖区|翠苑街道"], ["浙江省|杭州市|西湖区"]],
  [
    "a city goes by its name alone",
    ["浙江省|杭州市|西湖区", "某省|杭州市|滨江区"],
    ["浙江省|杭州市|西湖区|滨江区"],
  ],
  ["none", [], []],
])("stored districts: %s", (_, stored, shown) => {
  expect(reformattedData(citiesOf(stored))).toEqual(shown);
});

test("each district is sent once, whatever areas name it", () => {
  const areas = formatData([hangzhou, ningbo, "浙江省|杭州市|滨江区|上城区"]);
  expect(districtTexts(areas)).toEqual([
    "浙江省|杭州市|西湖区",
    "浙江省|杭州市|滨江区",
    "浙江省|宁波市|鄞州区",
    "浙江省|杭州市|上城区",
  ]);
  expect(districtTexts([])).toEqual([]);
});

test("an area changed keeps its place; equal ones elsewhere become one, and go together", () => {
  const areas = formatData([hangzhou, ningbo, ningbo]);
  expect(replaceArea(areas, areas[0], "浙江省|温州市|鹿城区")).toEqual(
    formatData(["浙江省|温州市|鹿城区", ningbo]),
  );
  expect(replaceArea(areas, areas[0], ningbo)).toEqual(formatData([ningbo, ningbo]));
  expect(removeArea(areas, areas[1])).toEqual(formatData([hangzhou]));
});
