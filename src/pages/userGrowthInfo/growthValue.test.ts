import { expect, test } from "vitest";
import { rmCount } from "./growthValue";

test.each([
  ["无限次", "无限"],
  [5, 5],
  ["12", "12"],
  [null, 0],
  ["", 0],
])("shows how often a right can be used: %s times", (sent, shown) => {
  expect(rmCount(sent)).toBe(shown);
});
