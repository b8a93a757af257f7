/*
 * Checks the decisions around buying a membership card: which card is selected, what stops the
 * payment, and whether a purchase whose answer was lost went through. The tables share the card
 * objects below and pass plain data to pure functions, so no page or server call is involved.
 */
import { expect, test } from "vitest";
import { cardChosen, hasBought, obstacleToPaying } from "./payVip";

const month = { name: "月卡", value: 1, price: "39.00" };
const year = { name: "年卡", value: 4, price: "298.00" };
/**
 * The name differs and the value is a string, so `cardChosen` finds this card only through its
 * fallback, where `Number("4")` equals 4.
 */
const renamed = { ...year, name: "年度会员", value: "4" };

test.each([
  ["the annual card in any position", [month, year], undefined, year],
  ["the card picked by the engineer", [year, month], 1, month],
  ["the annual card with another name", [month, renamed], undefined, renamed],
  ["no card if there is no annual card", [month], undefined, undefined],
])("selects %s", (_, cards, picked, card) => expect(cardChosen(cards, picked)).toBe(card));

// Each row overrides a valid start: terms agreed and the annual card at 298.00. A balance of "298"
// is enough, since amounts are compared in cents and only a smaller one is refused. An explicit
// `card: undefined` does override the default card in the spread.
test.each([
  ["balance", { hasAgreed: false, balance: "298.00" }, "请同意并勾选《Qelvano工程师会员协议》"],
  ["balance", { balance: "98.00" }, "当前余额不足"],
  ["balance", { balance: "298" }, undefined],
  ["wechat", { balance: "0.00" }, undefined],
  ["wechat", { balance: "0.00", card: undefined }, "请选择会员卡"],
] as const)("paying for a membership by %s with %o shows: %s", (way, given, message) =>
  expect(obstacleToPaying(way, { hasAgreed: true, card: year, ...given })).toBe(message),
);

const old = { name: "年卡", valid_end: "2024-12-31", expired: 0 };
const bought = { name: "年卡", valid_end: "2025-12-31", expired: 0 };
const gift = { name: "7天会员卡", valid_end: "2025-01-07", expired: 0 };

// Counting cards by name comes first: two equal cards raise the count from 1 to 2, which proves a
// purchase. The longer card leaves the count at 1 but changes `valid_end`, so the outcome is
// undefined, not false. A change of `expired` alone is ignored.
test.each([
  ["an additional card", { isMember: true, cards: [old] }, { isMember: true, cards: [bought, old] }, true],
  ["a second equal card", { isMember: true, cards: [old] }, { isMember: true, cards: [old, old] }, true],
  ["a first card", { isMember: false, cards: [] }, { isMember: true, cards: [bought] }, true],
  ["the same cards", { isMember: true, cards: [old] }, { isMember: true, cards: [old] }, false],
  [
    "the old card, which has expired",
    { isMember: true, cards: [old] },
    { isMember: false, cards: [{ ...old, expired: 1 }] },
    false,
  ],
  ["a longer card", { isMember: true, cards: [old] }, { isMember: true, cards: [bought] }, undefined],
  ["free days", { isMember: false, cards: [] }, { isMember: true, cards: [gift] }, undefined],
  ["a membership without a card", { isMember: false, cards: [] }, { isMember: true, cards: [] }, undefined],
])("detects from %s whether the engineer has just bought an annual card", (_, before, now, outcome) =>
  expect(hasBought(year, before, now)).toBe(outcome),
);
