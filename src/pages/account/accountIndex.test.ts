import { expect, it } from "vitest";
import { obstacleToWithdrawal, type Obstacle } from "./accountIndex";

it.each<[string, object, object, Obstacle | undefined]>([
  ["no money", { enableBalance: "0.00" }, { toReturnOverSevenDayFlag: 1 }, "amount"],
  ["a debt", { enableBalance: -3, payAccountWithOne: 1 }, {}, "amount"],
  ["no account", { enableBalance: "0.01" }, { toReturnOverSevenDayFlag: 1 }, "accounts"],
  ["old parts", { enableBalance: 9, payAccountWithOne: 1 }, { toReturnOverSevenDayFlag: 1 }, "oldParts"],
  ["nothing with one account", { enableBalance: 9, payAccountWithOne: 1 }, {}, undefined],
  [
    "nothing with both",
    { enableBalance: 9, alipayAndBankBothExist: true },
    { toReturnOverSevenDayFlag: 0 },
    undefined,
  ],
])("%s keeps an engineer from his money", (_, wallet, details, obstacle) => {
  expect(obstacleToWithdrawal(wallet, details)).toBe(obstacle);
});
