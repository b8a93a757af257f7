/*
 * Checks the settings for automatic offers on their way from the servers into the form and back,
 * the messages for wrong entries, and the states of the conditions. Most cases start from `saved`,
 * turn it into a form with `formOf`, and change only what the case is about.
 */
import { expect, test } from "vitest";
import type { AutoOfferConfig } from "@/apis/catalogue/autoOffers";
import { firstProblem } from "@/pages/common/forms/formCheck";
import { mergeEntry } from "@/pages/common/forms/mergeEntries";
import { conditionsOf } from "./autoOfferCondition";
import { bodyOf, formOf, isSameBody, questionsOf, type AutoOfferForm } from "./autoOfferSetting";

/**
 * Covers the special forms of the data: a price of 0, a price as a string, and a district whose
 * streets are an empty object instead of a list.
 */
const saved: Omit<AutoOfferConfig, "requiredCond"> = {
  offerConfig: { enable: 1, installPrice: 0, repairPrice: "45" },
  cityInfo: { city: "浙江省|杭州市", cityCode: "1111" },
  offerAreas: {
    "浙江省|杭州市|西湖区": ["翠苑街道", "文新街道"],
    "浙江省|杭州市|滨江区": {},
  },
};

test("sends loaded settings back unchanged, including a district without streets", () => {
  // The install price of 0 goes back as an empty string and "45" as a number. A district without
  // streets is sent with its own name in place of the street, so that it isn't lost.
  expect(bodyOf("1", formOf(saved))).toEqual({
    category: "1",
    installPrice: "",
    repairPrice: 45,
    enable: 1,
    cityInfo: '{"city":"浙江省|杭州市","cityCode":"1111"}',
    offerAreas: '["西湖区|翠苑街道","西湖区|文新街道","滨江区|滨江区"]',
  });
});

// The order of districts and of streets must not matter, but a missing street must make the
// settings differ.
test.each([
  ["their areas are in another order", { 滨江区: {}, 西湖区: ["文新街道", "翠苑街道"] }, true],
  ["a street is missing", { 西湖区: ["翠苑街道"], 滨江区: {} }, false],
])("compares submitted settings with those on the servers: %s", (_case, areas, isSame) => {
  // The rows name only the districts; the keys need province and city in front, as in `saved`.
  const offerAreas = Object.fromEntries(
    Object.entries(areas).map(([name, list]) => [`浙江省|杭州市|${name}`, list]),
  );
  expect(isSameBody(bodyOf("1", formOf({ ...saved, offerAreas })), bodyOf("1", formOf(saved)))).toBe(isSame);
});

/**
 * The types are listed with repair first, yet the case without prices expects the message about
 * the install price.
 */
const both = (installPrice: string, repairPrice = "60"): Partial<AutoOfferForm> => ({
  types: ["repairPrice", "installPrice"],
  prices: { installPrice, repairPrice },
});

// Only the first problem is reported: 70.5 is both too high and not whole, and the limit wins.
// Limits depend on the category, so 61 is too much for 11 while 300 passes for 5. The price of 900
// is accepted because its type isn't ticked.
test.each<[string, number, Partial<AutoOfferForm>, string | undefined]>([
  ["no type", 1, { types: [] }, "请选择服务类型"],
  ["no price", 1, both("", ""), "请输入安装单价"],
  ["a price of 0", 1, both("0"), "安装单价不能低于1"],
  ["the highest price", 1, both("70"), undefined],
  ["a price that is too high and not whole", 1, both("70.5"), "安装单价不能高于70"],
  ["a price that is not whole", 1, both("1.5"), "安装单价必须为整数"],
  ["a repair price that is too high", 1, both("70", "61"), "维修单价不能高于60"],
  ["another category's limit", 11, both("61"), "安装单价不能高于60"],
  ["a category without a limit", 5, both("300"), undefined],
  [
    "a type not ticked",
    1,
    { types: ["repairPrice"], prices: { installPrice: "900", repairPrice: "9" } },
    undefined,
  ],
  ["no city", 1, { served: { code: "", city: "", areas: [] } }, "请选择服务城市"],
  ["no district", 1, { served: { code: "1111", city: "浙江省|杭州市", areas: [] } }, "请选择服务区域"],
])("checks the settings: %s", (_case, category, change, message) => {
  expect(firstProblem(questionsOf(category, { ...formOf(saved), ...change }))?.message).toBe(message);
});

// An order count of "4" is shown as progress, while 12 meets the condition and shows no number.
// With nothing sent, the count is shown as 0.
test.each([
  [{}, ["未认证", "未缴纳", "已完成0单，去接单"]],
  [{ idAuth: 1, depositCondPassed: true, orderCountPassed: "4" }, ["已认证", "已缴纳", "已完成4单，去接单"]],
  [{ orderCountPassed: 12 }, ["未认证", "未缴纳", "已完成"]],
])("shows the state of each condition when the servers send %o", (met, states) => {
  expect(conditionsOf(met).map(({ state }) => state)).toEqual(states);
});

// The city and its areas form one entry. Merging them separately could pair the newly chosen city
// with districts of the saved one, so the engineer's own entry must win as a whole.
test("keeps the chosen city and its areas together when those of the saved city were changed elsewhere", () => {
  const own = formOf({ cityInfo: { city: "江苏省|南京市", cityCode: "2222" } });
  const theirs = formOf({ ...saved, offerAreas: { "浙江省|杭州市|西湖区": ["翠苑街道"] } });
  expect(mergeEntry(formOf(saved).served, own.served, theirs.served)).toEqual(own.served);
});
