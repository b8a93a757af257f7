import { expect, test } from "vitest";
import type { ServiceBaseInfo } from "@/apis/catalogue/serviceProfile";
import { serviceSummary } from "./serviceSummary";

const configs = {
  categoryList: { 1: "智能锁", 2: "窗帘", 3: "智能智能马桶" },
  orderTypes: { 0: "维修", 1: "安装" },
  radiusList: { 0: "不限", 5: "5公里", 20: "20公里", city: "全市" },
};

test.each<[string, ServiceBaseInfo["baseInfo"], object]>([
  [
    "nothing chosen",
    { serviceRadius: 0, recruitAreas: [] },
    { categories: "", orderTypes: "", radius: "", areas: "", contractCategories: "" },
  ],
  [
    "names in the order of the choice, without those that are gone",
    {
      serviceCategoryList: [3, "1", 99],
      serviceOrderTypes: { a: 1, b: 0 },
      contractCategoryDescArr: ["锁", "灯"],
    },
    { categories: "智能马桶、锁", orderTypes: "安装、维修", contractCategories: "锁、灯" },
  ],
  ["a radius", { serviceRadius: "20" }, { radius: "20公里" }],
  ["a radius that is no number", { serviceRadius: "city" }, { radius: "全市" }],
  ["a radius that is no longer offered", { serviceRadius: 7 }, { radius: "" }],
  [
    "districts, each once",
    { recruitAreas: ["浙江省|杭州市|西湖区", "浙江省|杭州市|西湖区|滨江区"] },
    { areas: "西湖区、滨江区" },
  ],
  ["areas that name no district", { recruitAreas: ["浙江省|杭州市", "浙江省|宁波市|"] }, { areas: "宁波市" }],
])("summarises %s", (_, baseInfo, expected) => {
  expect(serviceSummary({ configs, baseInfo })).toMatchObject(expected);
});
