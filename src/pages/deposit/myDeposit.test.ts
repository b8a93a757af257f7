import { expect, test } from "vitest";
import { canRefund } from "./myDeposit";

const now = new Date("2024-07-04T09:30+08:00");

test.each([
  ["exactly 45 days ago", 0, "2024-05-20 09:30:00", true],
  ["an hour less than 45 days ago", 0, "2024-05-20 10:30:00", false],
  ["long ago, refund already requested", 1, "2023-05-20 09:30:00", false],
  ["long ago, but its state is a text", "0", "2023-05-20 09:30:00", false],
  ["in the future", 0, "2024-09-20 09:30:00", false],
  ["at an unknown time", 0, "", false],
  ["at a time that is missing", 0, null, false],
])("deposit paid %s (state %s, paid at '%s'): can be refunded %s", (_, depositStatus, tradeTime, can) => {
  expect(
    canRefund(
      { tradeId: "1", amount: 1000, depositStatus: depositStatus as number, tradeTime: tradeTime as string },
      now,
    ),
  ).toBe(can);
});
