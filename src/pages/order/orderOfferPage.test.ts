import { expect, test } from "vitest";
import { cleanPrice, cleanPriceInput, competitiveness } from "./offerPrice";
import { offersLeft, whatSubmitAsks } from "./orderOfferPage";

test.each([
  ["0", ""],
  ["012", "12"],
  ["350.5", "350"],
  ["３５０。５", "350"],
  [".5", ""],
  ["80.00", "80"],
  ["1005", "1005"],
  ["￥1,200元", "1200"],
])("cleans a typed offer: '%s' becomes '%s'", (typed, price) => {
  expect(cleanPrice(typed)).toBe(price);
});

test.each([
  ["80", "80", "120", "较高"],
  ["81", "80", "120", "一般"],
  ["120", "80", "120", "一般"],
  ["121", "80", "120", "较低"],
  ["9", "80", "120", "较高"],
  ["50", undefined, undefined, "较低"],
])("rates a price of %s in the range %s to %s as %s", (price, lowest, highest, label) => {
  expect(competitiveness(price, lowest, highest)).toBe(label);
});

test("does not add digits typed after a decimal point to the yuan", () => {
  const typed = [..."350.50"].reduce((shown, key) => cleanPriceInput(shown + key), "");
  expect([typed, cleanPrice(typed)]).toEqual(["350.", "350"]);
});

const tooLow = { refusal: "最低报价不可低于20元" };
const tooLong = { refusal: "留言字数超过100，请简化" };
const [card, confirmation] = [{ ask: "offerCard" }, { ask: "confirmation" }];

// The rows with a refusal also break the next rule, which tests the order of the checks.
test.each([
  ["", 101, 0, 2, tooLow],
  ["19", 101, 0, 2, tooLow],
  ["20", 101, 0, 2, tooLong],
  ["20", 100, 0, 2, card],
  ["20", 100, "", "2", card],
  ["20", 100, 0, 0, confirmation],
  ["20", 100, "0", "0", confirmation],
  ["20", 100, "不限", 2, confirmation],
  ["20", 100, 1, 2, confirmation],
])(
  "checks an offer with price '%s', a message of %i characters, %s offers and %s cards left",
  (price, length, offerLimit, count, outcome) => {
    const draft = { price, remark: "好".repeat(length) };
    expect(whatSubmitAsks(draft, { offerLimit, couponDetail: { count } })).toEqual(outcome);
  },
);

test.each([
  ["300", "", true, { refusal: "报价没有变化" }],
  ["300", "明天可上门", true, confirmation],
  ["280", "", true, confirmation],
  ["280", "", false, { refusal: "已报价，等待商家选择" }],
])(
  "checks a change of an offer of 300 to price %s and message '%s'",
  (price, remark, canEditOffer, outcome) => {
    const order = { amount: 300, canEditOffer, offerLimit: 0, couponDetail: { count: 2 } };
    expect(whatSubmitAsks({ price, remark }, order)).toEqual(outcome);
  },
);

test("shows the number of offers left today", () => {
  const shown = [3, "3", "", "不限"].map((limit) => offersLeft(limit));
  expect(shown).toEqual(["3次", "3次", "0次", "不限"]);
});
