import { expect, test } from "vitest";
import { partnerArea, partTexts } from "./partnerArea";

test.each([
  [
    "streets of a district",
    "street",
    "浙江省|杭州市|西湖区|北山街道|灵隐街道|北山街道",
    ["浙江省|杭州市|西湖区|北山街道", "浙江省|杭州市|西湖区|灵隐街道"],
  ],
  [
    "districts of a city",
    "district",
    "浙江省|杭州市|西湖区|上城区",
    ["浙江省|杭州市|西湖区", "浙江省|杭州市|上城区"],
  ],
] as const)("%s are sent one by one, each once", (_, level, picked, sent) => {
  expect(partTexts(partnerArea(picked, level))).toEqual(sent);
});
