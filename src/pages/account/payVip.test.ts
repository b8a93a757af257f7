import { expect, test } from "vitest";
import type { PayWay } from "@/pages/common/purchase";
import { cardChosen, hasBought, obstacleToPaying, type Marks } from "./payVip";

const month = { name: "月卡", value: 1, price: "39.00" };
const year = { name: "年卡", value: 4, price: "298.00" };
const renamed = { ...year, name: "年度会员", value: "4" };

test.each([
  ["the year's card, wherever it stands", [month, year], undefined, year],
  ["his own choice", [year, month], 1, month],
  ["the year's card under another name", [month, renamed], undefined, renamed],
  ["none without a year's card", [month], undefined, undefined],
])("%s is chosen", (_, cards, picked, card) => expect(cardChosen(cards, picked)).toBe(card));

test.each([
  ["balance", { hasAgreed: false, balance: "298.00" }, "请同意并勾选《Qelvano工程师会员协议》"],
  ["balance", { balance: "98.00" }, "当前余额不足"],
  ["balance", { balance: "298" }, undefined],
  ["wechat", { balance: "0.00" }, undefined],
  ["wechat", { balance: "0.00", card: undefined }, "请选择会员卡"],
] as const)("paying by %s with %o: %s", (way, given, words) =>
  expect(obstacleToPaying(way, { hasAgreed: true, card: year, ...given })).toBe(words),
);

const withdrawal = { amount: "-298.00", createTime: "2024-05-20 09:30:00" };
const purchase = { amount: "-298.00", createTime: "2024-05-20 10:00:00" };

test.each<[string, Partial<Marks> | undefined, Partial<Marks>, boolean | undefined, PayWay?]>([
  ["a new member", { isMember: false }, { isMember: true }, true],
  ["nobody", { isMember: false }, { isMember: false }, false],
  ["a member whose wallet has paid the price since", {}, { expenses: [purchase, withdrawal] }, true],
  ["nobody can say whether a member", undefined, {}, undefined],
  ["a member whose wallet has not", {}, {}, false],
  [
    "a member whose wallet has paid something else",
    {},
    { expenses: [{ ...purchase, amount: "-40.00" }] },
    false,
  ],
  ["nobody can say whether a member by Alipay", {}, {}, undefined, "alipay"],
])("%s has bought a card", (_, before, now, outcome, way = "balance") => {
  const marks = { isMember: true, expenses: [withdrawal] };
  expect(hasBought({ price: "298", way }, before && { ...marks, ...before }, { ...marks, ...now })).toBe(
    outcome,
  );
});
