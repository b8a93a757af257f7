/*
 * Checks how both forms of a draw result become the prize shown: the direct answer with its
 * amounts, and the record of a win, whose amount has to be read from its name.
 */
import { expect, test } from "vitest";
import { cashPrizeOf } from "./campaign";

const win = (prizeName: string, multipleFactor?: number) => ({
  prizeName,
  multipleFactor,
  createTime: "09:30",
});

// Without `totalAmount` the drawn amount counts as won. `toEqual` ignores undefined properties, so
// rows without `raised` also match a prize where it is undefined.
test.each([
  [
    { lotteryAmount: "8.8", multilpleFactor: 2, totalAmount: 17.6 },
    { drawn: "8.80元", won: "17.60元", raised: "8.80元 × 2倍" },
  ],
  [
    { lotteryAmount: 5, multilpleFactor: 1, totalAmount: 5 },
    { drawn: "5.00元", won: "5.00元", raised: "5.00元 × 1倍" },
  ],
  [{ lotteryAmount: 5 }, { drawn: "5.00元", won: "5.00元" }],
  [{ lotteryAmount: 0, multilpleFactor: 3, totalAmount: 0 }, undefined],
  [{}, undefined],
  [win("现金红包8.8元", 2), { drawn: "现金红包8.8元", won: "17.60元", raised: "8.80元 × 2倍" }],
  [win("现金红包8.8元"), { drawn: "现金红包8.8元", won: "现金红包8.8元" }],
  [win("雨伞", 1), { drawn: "雨伞", won: "雨伞" }],
])("shows the result %o of a draw as %o", (answer, prize) => {
  expect(cashPrizeOf(answer)).toEqual(prize);
});
