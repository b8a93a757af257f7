import { expect, test } from "vitest";
import { guideFor } from "./subscribeMsgManage";

const guides = {
  all: { id: 1 },
  first: { id: 2, children: ["huawei", "honor"] },
  second: { id: 3, children: { 0: "honor" } },
};

test.each([
  ["huawei", guides, 2],
  ["honor", guides, 3],
  ["", guides, 1],
  ["nokia", { first: guides.first }, undefined],
])("finds the guide for phones of the brand %o", (brand, known, id) => {
  expect(guideFor(brand, known)).toBe(id);
});
