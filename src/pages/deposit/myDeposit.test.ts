import { expect, test } from "vitest";
import { canRefund } from "./myDeposit";

const now = new Date("2024-07-04T09:30+08:00");

test.each([
  ["exactly 45 days ago", 0, "2024-05-20 09:30:00", true],
  ["an hour less ago", 0, "2024-05-20 10:30:00", false],
  ["long ago, asked back already", 1, "2023-05-20 09:30:00", false],
  ["long ago, with a text for its state", "0", "2023-05-20 09:30:00", false],
  ["later than now", 0, "2024-09-20 09:30:00", false],
  ["at an unknown time", 0, "", false],
])("paid %s: %s %s", (_, depositStatus, tradeTime, can) => {
  expect(
    canRefund({ tradeId: "1", amount: 1000, depositStatus: depositStatus as number, tradeTime }, now),
  ).toBe(can);
});
