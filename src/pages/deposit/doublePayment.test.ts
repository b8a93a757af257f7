import { expect, test } from "vitest";
import { warningsBeforePaying } from "./doublePayment";
import { unconfirmedTransfers } from "./reportedTransfers";

const standing = { totalDepositAmount: 0, leftDepositAmount: 2000, depositCacheActive: 0 };
const transfer = {
  serialNo: "T1",
  amount: "1000",
  day: "2026-05-20",
  reportedAt: Date.parse("2026-05-20T04:00Z"),
};

test.each([
  ["nothing paid yet", standing, [], []],
  [
    "half of the deposit paid",
    { ...standing, totalDepositAmount: "1000.00", leftDepositAmount: "1000" },
    [],
    [/只需再缴 1000.00 元/],
  ],
  [
    "all of the deposit paid",
    { ...standing, totalDepositAmount: 2000, leftDepositAmount: 0 },
    [],
    [/已经缴足/],
  ],
  [
    "a deposit paid and the amount due unknown",
    { totalDepositAmount: 2000 },
    [],
    [/^您已缴纳 2000.00 元。$/],
  ],
  ["a deposit paid, but 2000 due for a higher level", { ...standing, totalDepositAmount: 2000 }, [], []],
  [
    "a deferral and an unconfirmed transfer",
    { ...standing, depositCacheActive: "1" },
    [transfer],
    [/缓缴/, /1000.00 元.*核实/],
  ],
  ["figures that could not be loaded", undefined, [], [/没有查到/]],
])("warns before paying a deposit of 2000 with %s", (_case, record, transfers, warnings) => {
  expect(warningsBeforePaying(2000, record, transfers)).toEqual(
    warnings.map((text) => expect.stringMatching(text)),
  );
});

test.each([
  ["no deposit at all", [], "2026-05-21", 1],
  ["an older deposit of this amount", [["1000.00", "2026-05-19 18:00:00"]], "2026-05-21", 1],
  ["another amount", [["500.00", "2026-05-21 09:00:00"]], "2026-05-21", 1],
  ["a deposit of this amount since then", [["1000.00", "2026-05-21 09:00:00"]], "2026-05-21", 0],
  ["no deposit after two weeks", [], "2026-06-05", 0],
])(
  "lists a reported transfer until its deposit is found or two weeks have passed: %s",
  (_case, deposits, today, left) => {
    const paid = deposits.map(([amount = "", tradeTime = ""]) => ({
      tradeId: tradeTime,
      amount,
      tradeTime,
      depositStatus: 0,
    }));
    expect(unconfirmedTransfers([transfer], paid, new Date(`${today}T04:00Z`))).toHaveLength(left);
  },
);
