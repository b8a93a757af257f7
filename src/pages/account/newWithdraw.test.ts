/*
 * Pins the calculations and checks around filing a withdrawal: cleaning the typed amount,
 * deducting fee, fines and tax, finding the first obstacle, and recognising the sent withdrawal in
 * a list. Money goes in as text or numbers, and comparisons are made in cents.
 */
import { expect, test } from "vitest";
import type { WithdrawInfo } from "@/apis/catalogue";
import {
  amountTyped,
  arrivalOf,
  isSame,
  METHODS,
  obstacleToFiling,
  taxableOf,
  type Obstacle,
} from "./newWithdraw";

// 200.5 equals the maximum in cents, so it is replaced by the maximum as the servers write it,
// "200.50"; 9999 is capped to the same text.
test.each([
  ["05", "5"],
  ["000.5", "0.5"],
  ["..5", "5"],
  ["1..5", "1.5"],
  ["3.456", "3.45"],
  ["12a3", "123"],
  ["", ""],
  ["200.5", "200.50"],
  ["9999", "200.50"],
])("withdrawal amount typed as %j with 200.50 available becomes %j", (typed, amount) => {
  expect(amountTyped(typed, "200.50")).toBe(amount);
});

// 20.45 less the fee of 0.10 is the taxed 20.35. Fines of 0.35 bring the arrival to 20.00, and a
// tax of 1.22 to 18.78. For 0.2 the deductions exceed the amount, so the result stops at "0.00".
test("deducts fee, fines and tax from the amount that arrives, but only the fee from the taxed amount", () => {
  const info = { serviceFee: "0.1", toDeductAmount: 0.35 };
  expect(taxableOf("20.45", info)).toBe("20.35");
  expect(arrivalOf("20.45", info)).toBe("20.00");
  expect(arrivalOf("20.45", info, 1.22)).toBe("18.78");
  expect(arrivalOf("0.2", info)).toBe("0.00");
});

/**
 * Nothing in this state prevents a withdrawal to the bank card. The Alipay flags are 0 but don't
 * matter, because only the flags of the chosen method are read.
 */
const info: WithdrawInfo = {
  withdrawMethod: ["personalAccount"],
  canWithdrawAmount: 100,
  toDeductAmount: 0,
  serviceFee: 0,
  hasWithdrawPwd: 1,
  alipayReady: 0,
  personalReady: "1",
  aliAccountSameName: 0,
  bankAccountSameName: 1,
  yunpayAgree: "1",
};
/**
 * An arrival of exactly 20.00 meets the minimum; the fault "tooLittle" is one cent below it.
 */
const asked = { amount: "20", arrival: "20.00", method: METHODS[1], isCalculating: false };

/** What prevents a withdrawal, in the order in which the app reports it. */
const faults: [Obstacle | undefined, object][] = [
  ["taxUnknown", { isCalculating: true }],
  ["noAmount", { amount: "" }],
  ["tooLittle", { arrival: "19.99" }],
  ["noAgreement", { yunpayAgree: "0" }],
  ["noMethod", { method: undefined }],
  ["noPassword", { hasWithdrawPwd: 0 }],
  ["notBound", { personalReady: 0 }],
  ["otherName", { bankAccountSameName: 0 }],
  [undefined, {}],
];

test.each(faults.map(([obstacle], index) => ({ obstacle, index })))(
  "reports the obstacle $obstacle before all later ones",
  ({ obstacle, index }) => {
    // Combines this fault with all later ones, so the expected obstacle comes out only if its
    // check runs before theirs. A new obstacle must therefore be inserted in `faults` at the
    // position of its check.
    const wrong = Object.assign({}, ...faults.slice(index).map(([, fields]) => fields));
    expect(obstacleToFiling({ ...info, ...wrong }, { ...asked, ...wrong })).toBe(obstacle);
  },
);

// "40" and "40.00" are the same amount in cents. A missing amount doesn't count against a match,
// but the channel must agree: both Alipay or both not.
test.each([
  ["to Alipay", { merchant: "支付宝" }, true],
  ["to a bank card", { merchant: "银行卡" }, false],
  ["of another amount", { merchant: "支付宝", amount: "50.00" }, false],
  ["whose amount is missing", { merchant: "支付宝", amount: undefined }, true],
])("a withdrawal %s counts as the one that was sent, %j: %j", (_name, found, is) => {
  const sent = { applyAmtYuan: "40", accountType: "alipayAccount", toDeductAmount: "10.00" } as const;
  const listed = { withdrawId: 1, type: "order_withdraw", create_time: "", amount: "40.00", ...found };
  expect(isSame(sent, { ...listed, deductAmount: "10.00" })).toBe(is);
});
