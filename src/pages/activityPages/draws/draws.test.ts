import { expect, test } from "vitest";
import { cashPrizeOf } from "./campaign";
import { newWin } from "./draw";

const win = (prizeName: string, multipleFactor?: number) => ({
  prizeName,
  multipleFactor,
  createTime: "09:30",
});

test.each([
  ["the newest first", [win("a"), win("b")], [win("c"), win("a"), win("b")], win("c")],
  ["the newest last", [win("a")], [win("a"), win("c")], win("c")],
  ["one equal to an earlier one", [win("a")], [win("a"), win("a")], win("a")],
  ["nothing new", [win("a"), win("b")], [win("a"), win("b")], undefined],
])("a win is found among the records: %s", (_, before, now, found) => {
  expect(newWin(before, now)).toEqual(found);
});

test.each([
  [
    { lotteryAmount: "8.8", multilpleFactor: 2, totalAmount: 17.6 },
    { drawn: "8.80元", won: "17.60元", raised: "8.80元 × 2倍" },
  ],
  [
    { lotteryAmount: 5, multilpleFactor: 1, totalAmount: 5 },
    { drawn: "5.00元", won: "5.00元" },
  ],
  [{ lotteryAmount: 5 }, { drawn: "5.00元", won: "5.00元" }],
  [{ lotteryAmount: 0, multilpleFactor: 3, totalAmount: 0 }, undefined],
  [{}, undefined],
  [win("现金红包8.8元", 2), { drawn: "现金红包8.8元", won: "现金红包8.8元", raised: "已翻2倍" }],
])("%o is shown as %o", (answer, prize) => {
  expect(cashPrizeOf(answer)).toEqual(prize);
});
