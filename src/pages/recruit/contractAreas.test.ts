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

test("lists long street names first, and no streets for a town", () => {
  expect(west.streets).toEqual(["龙坞茶镇街道", "北山街道", "西溪街道", "三墩镇"]);
  expect(town.streets).toEqual([]);
});

test.each([
  [
    "streets, sorted by the code of their district",
    { 西湖区: ["三墩镇"], 上城区: ["清波街道"] },
    "上城区|清波街道,西湖区|三墩镇",
  ],
  ["a whole town", { 虎门镇: [] }, "虎门镇"],
  [
    "without districts and streets that no longer exist",
    { 余杭区: ["五常街道"], 西湖区: ["老街道", "北山街道"] },
    "西湖区|北山街道",
  ],
  [
    "all streets of a district that was saved as a whole",
    { 西湖区: [] },
    "西湖区|龙坞茶镇街道,西湖区|北山街道,西湖区|西溪街道,西湖区|三墩镇",
  ],
])("ticks and sends the saved areas: %s", (_, saved, sent) => {
  const areas = Object.entries(saved).map(([name, streets]) => [`浙江省|杭州市|${name}`, streets] as const);
  const ticks = ticksOf(servedDistricts(Object.fromEntries(areas)), districts);
  expect(areaTexts(tickedDistricts(ticks, districts)).join()).toBe(sent);
});

test("removes a district without ticks", () => {
  expect(withTicks(withTicks({}, west, ["三墩镇"]), west, [])).toEqual({});
});

const saved = {
  city: "浙江省|杭州市",
  cityCode: 330100,
  info: { defaultAreas: { "浙江省|杭州市|西湖区": ["a", "b"], "浙江省|杭州市|上城区": {} } },
};

test.each([
  ["the same areas in another order", "330100", ["上城区", "西湖区|b", "西湖区|a"], true],
  ["one street less", "330100", ["上城区", "西湖区|a"], false],
  ["another city", "330200", ["上城区", "西湖区|b", "西湖区|a"], false],
])("finds out from the saved areas whether these were received: %s", (_, cityCode, areas, isSaved) => {
  expect(isOnRecord(saved, { city: "", cityCode, areaList: JSON.stringify(areas) })).toBe(isSaved);
});

test.each([
  ["no city requested", "", "", "浙江省|杭州市", "330100"],
  ["the saved city requested without its name", "330100", "", "浙江省|杭州市", "330100"],
  ["another city requested", "330200", "浙江省|宁波市", "浙江省|宁波市", "330200"],
  ["another city requested without its name", "330200", "", "", "330200"],
])("chooses the city to edit: %s", (_, askedCode, askedCity, city, cityCode) => {
  expect(cityToEdit({ cityCode: askedCode, city: askedCity }, saved)).toEqual({ city, cityCode });
});
