import { expect, test } from "vitest";
import { isInHistory } from "./orderNow";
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

const [accepted, suspended] = [0, 10];
const taken = "[2024-05-20 09:00] 接单成功";

test.each([
  ["nothing has changed", accepted, [taken], false],
  ["the order was suspended with this remark", suspended, [taken, "[10:00] 异常挂起：月底完工"], true],
  ["somebody else has suspended the order", suspended, [taken, "[10:00] 异常挂起：客户出差"], undefined],
  ["the servers keep no history", suspended, [], undefined],
])("detects after a lost answer whether a suspension has arrived: %s", (_, status, history, isThere) => {
  const before = { status: accepted, history: [taken] };
  expect(isInHistory(" 月底完工", { status, history }, before)).toBe(isThere);
});

test("does not take an earlier suspension with the same remark for the new one", () => {
  const before = { status: suspended, history: [taken, "[10:00] 异常挂起：月底完工"] };
  expect(isInHistory("月底完工", before, before)).toBe(false);
});
