import { expect, test } from "vitest";
import { cardChosen, hasBought, obstacleToPaying } from "./payVip";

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
] as const)("paying by %s with %o: %s", (way, given, message) =>
  expect(obstacleToPaying(way, { hasAgreed: true, card: year, ...given })).toBe(message),
);

const card = { name: "年卡", valid_end: "2024-12-31" };
const renewal = { name: "月卡", valid_end: "2025-01-30" };

test.each([
  ["a new member", { isMember: false, cards: [] }, { isMember: true, cards: [] }, true],
  ["a guest who has not paid", { isMember: false, cards: [] }, { isMember: false, cards: [] }, false],
  [
    "a member with another card",
    { isMember: true, cards: [card] },
    { isMember: true, cards: [renewal, card] },
    true,
  ],
  [
    "a member with a second equal card",
    { isMember: true, cards: [card] },
    { isMember: true, cards: [card, card] },
    true,
  ],
  [
    "a member with the same cards",
    { isMember: true, cards: [card] },
    { isMember: true, cards: [card] },
    false,
  ],
])("tells whether %s has bought one", (_, before, now, outcome) =>
  expect(hasBought(before, now)).toBe(outcome),
);
