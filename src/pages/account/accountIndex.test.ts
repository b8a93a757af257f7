import { expect, it } from "vitest";
import { obstacleToWithdrawal, type Obstacle } from "./accountIndex";

it.each<[string, object, object, Obstacle | undefined]>([
  ["for an amount of 0", { enableBalance: "0.00" }, { toReturnOverSevenDayFlag: 1 }, "amount"],
  ["for a debt", { enableBalance: -3, payAccountWithOne: 1 }, {}, "amount"],
  ["without an account", { enableBalance: "0.01" }, { toReturnOverSevenDayFlag: 1 }, "accounts"],
  [
    "with old parts to return",
    { enableBalance: 9, payAccountWithOne: 1 },
    { toReturnOverSevenDayFlag: 1 },
    "oldParts",
  ],
  ["not with one account", { enableBalance: 9, payAccountWithOne: 1 }, {}, undefined],
  [
    "not with both accounts",
    { enableBalance: 9, alipayAndBankBothExist: true },
    { toReturnOverSevenDayFlag: 0 },
    undefined,
  ],
])("prevents a withdrawal from the wallet %s", (_, wallet, details, obstacle) => {
  expect(obstacleToWithdrawal(wallet, details)).toBe(obstacle);
});
