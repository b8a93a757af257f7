import { expect, it } from "vitest";
import { obstacleToWithdrawal, type Obstacle } from "./accountIndex";

it.each<[string, object, object, Obstacle | undefined]>([
  ["no money", { enableBalance: "0.00" }, { toReturnOverSevenDayFlag: 1 }, "amount"],
  ["a debt", { enableBalance: -3, payAccountWithOne: 1 }, {}, "amount"],
  ["no bound account", { enableBalance: "0.01" }, { toReturnOverSevenDayFlag: 1 }, "accounts"],
  [
    "old parts to return",
    { enableBalance: 9, payAccountWithOne: 1 },
    { toReturnOverSevenDayFlag: 1 },
    "oldParts",
  ],
  ["one bound account", { enableBalance: 9, payAccountWithOne: 1 }, {}, undefined],
  [
    "both accounts bound",
    { enableBalance: 9, alipayAndBankBothExist: true },
    { toReturnOverSevenDayFlag: 0 },
    undefined,
  ],
])("checks whether the engineer can withdraw from the wallet: %s", (_, wallet, details, obstacle) => {
  expect(obstacleToWithdrawal(wallet, details)).toBe(obstacle);
});
