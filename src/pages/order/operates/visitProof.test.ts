import { expect, test } from "vitest";
import { isGivenTo } from "./visitProof";

const [li, zhao] = [{ engineerName: "李志强" }, { engineerName: "赵明亮" }];

test.each([
  ["a member's order is now another member's", zhao, li, true],
  ["nothing has changed", li, li, false],
  ["it was with an engineer of the same name", zhao, zhao, undefined],
  ["the order has left the lists, to whomever", undefined, li, undefined],
  ["the lists never showed the order", undefined, null, undefined],
])("detects after a lost answer whether an order was assigned: %s", (_, now, before, isGiven) => {
  expect(isGivenTo("赵明亮", now, before)).toBe(isGiven);
});
