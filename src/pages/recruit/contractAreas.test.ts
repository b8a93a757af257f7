import { expect, test } from "vitest";
import {
  areaTexts,
  cityToEdit,
  districtToServe,
  isOnRecord,
  servedDistricts,
  tickedDistricts,
  ticksOf,
  withTicks,
} from "./contractAreas";

const region = (id: string, fullname: string, children?: string[]) => ({
  id,
  fullname,
  name: "",
  children: children?.map((street) => ({ id: "", fullname: street, name: "" })),
});
const [west, east, town] = [
  region("330106", "西湖区", ["北山街道", "三墩镇", "西溪街道", "龙坞茶镇街道"]),
  region("330102", "上城区", ["清波街道"]),
  region("330183001", "虎门镇", ["仍被服务器列出的村"]),
].map(districtToServe);
const districts = [west, east, town];

test("long street names come first, and a town has no streets", () => {
  expect(west.streets).toEqual(["龙坞茶镇街道", "北山街道", "西溪街道", "三墩镇"]);
  expect(town.streets).toEqual([]);
});

test.each([
  [
    "streets, in rising order of their districts",
    { 西湖区: ["三墩镇"], 上城区: ["清波街道"] },
    "上城区|清波街道,西湖区|三墩镇",
  ],
  ["a whole town", { 虎门镇: [] }, "虎门镇"],
  [
    "what the city no longer has",
    { 余杭区: ["五常街道"], 西湖区: ["老街道", "北山街道"] },
    "西湖区|北山街道",
  ],
  [
    "all streets of a district saved without any",
    { 西湖区: [] },
    "西湖区|龙坞茶镇街道,西湖区|北山街道,西湖区|西溪街道,西湖区|三墩镇",
  ],
])("what is on record is ticked and sent again: %s", (_, saved, sent) => {
  const areas = Object.entries(saved).map(([name, streets]) => [`浙江省|杭州市|${name}`, streets] as const);
  const ticks = ticksOf(servedDistricts(Object.fromEntries(areas)), districts);
  expect(areaTexts(tickedDistricts(ticks, districts)).join()).toBe(sent);
});

test("a district without a tick is not kept", () => {
  expect(withTicks(withTicks({}, west, ["三墩镇"]), west, [])).toEqual({});
});

const saved = {
  city: "浙江省|杭州市",
  cityCode: 330100,
  info: { defaultAreas: { "浙江省|杭州市|西湖区": ["a", "b"], "浙江省|杭州市|上城区": {} } },
};

test.each([
  ["the same in another order", "330100", ["上城区", "西湖区|b", "西湖区|a"], true],
  ["one street less", "330100", ["上城区", "西湖区|a"], false],
  ["another city", "330200", ["上城区", "西湖区|b", "西湖区|a"], false],
])("a lost answer is told by the record: %s", (_, cityCode, areas, isSaved) => {
  expect(isOnRecord(saved, { city: "", cityCode, areaList: JSON.stringify(areas) })).toBe(isSaved);
});

test.each([
  ["none asked for", "", "", "浙江省|杭州市", "330100"],
  ["the saved one without its name", "330100", "", "浙江省|杭州市", "330100"],
  ["another one", "330200", "浙江省|宁波市", "浙江省|宁波市", "330200"],
  ["another one without its name", "330200", "", "", "330200"],
])("the city to edit: %s", (_, askedCode, askedCity, city, cityCode) => {
  expect(cityToEdit({ cityCode: askedCode, city: askedCity }, saved)).toEqual({ city, cityCode });
});
