import { expect, test } from "vitest";
import { obstacleToPaying, ratioSent, rightsOf } from "./payDeposit";

test.each([
  [10, 8, 8],
  ["10", "8", 8],
  [12, 8, 12],
  [undefined, 8, 8],
  [10, undefined, 10],
])("with ratio %s in the configuration and %s in the deposit, sends %s", (configured, own, sent) => {
  expect(ratioSent(configured, own)).toBe(sent);
});

test.each([
  ["0.00", 1, false, "您无需缴纳保证金"],
  [1000, "1", false, '请先前往"我的保证金"关闭缓缴保证金，再缴纳保证金'],
  [1000, 0, false, "请同意并勾选《Qelvano合约保证金用户协议》"],
  ["1000", 0, true, undefined],
])(
  "paying a deposit with %s due, deferred %s, agreed %s shows: %s",
  (leftDepositAmount, depositCacheActive, hasAgreed, message) => {
    expect(obstacleToPaying({ leftDepositAmount, depositCacheActive }, hasAgreed)).toBe(message);
  },
);

test("shows deposit rights with their unit, unless the value is a text or missing", () => {
  const worth = rightsOf({ offerLimit: "无限次", grabLimit: 10 }).map((right) => right.worth);
  expect(worth).toEqual(["无限次", "10次", "", "优先推送"]);
});
