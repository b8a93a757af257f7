/*
 * Pins how a bill's status, payout account and amounts become the facts that a page shows. States
 * appear both as numbers and as text, because the functions must treat 3 and "3" alike. The dates
 * and accounts cover the edge cases where a simple calculation or `JSON.parse` alone would go
 * wrong.
 */
import { expect, test } from "vitest";
import type { Bill } from "@/apis/catalogue";
import {
  hasCommission,
  isConfirmed,
  isPaidOutTo,
  lastDayOfMonth,
  mayAppeal,
  payoutAccount,
  payoutProgress,
  whyNotWithdrawn,
} from "./billDetail";

// Progress exists only for 4, 5, 7 and 8. State 3 can neither be appealed against nor shows any
// progress.
test.each([
  [0, true, undefined],
  ["1", true, undefined],
  [3, false, undefined],
  ["4", false, "申请成功 正在等待管理员审核"],
  [5, false, "审核通过，等待打款"],
  [8, false, "审核通过，等待打款"],
  [7, false, "打款成功"],
])("a bill in state %s: appeal possible %s, payout progress %s", (status, appeal, progress) => {
  expect(mayAppeal({ status })).toBe(appeal);
  expect(payoutProgress({ status })).toBe(progress);
});

// State 10 is confirmed but has no payout progress, so it isn't paid out to any account. In the
// last row the bill names no account, and `isPaidOutTo` then falls back to the account it was
// asked about.
test.each([
  ["disputed", { status: 2 }, false, false],
  ["confirmed", { status: 10 }, true, false],
  ["being paid to this account", { status: 4, payment_info: '{"way":"alipay"}' }, true, true],
  ["being paid to another account", { status: 4, payment_info: '{"way":"personalBank"}' }, true, false],
  ["being paid to an unknown account", { status: 5 }, true, true],
])("detects whether a bill that is %s was confirmed and paid to Alipay", (_, bill, confirmed, paidOut) => {
  expect(isConfirmed(bill)).toBe(confirmed);
  expect(isPaidOutTo("alipay", bill as Bill)).toBe(paidOut);
});

test("ignores an unreadable payout account", () => {
  expect(payoutAccount({ payment_info: '{"way":"alipay"}' })).toEqual({ way: "alipay" });
  expect(payoutAccount({ payment_info: "{way" })).toEqual({});
  // The text "null" parses without an error, so the `?? {}` produces the empty object here, not
  // the `catch`.
  expect(payoutAccount({ payment_info: "null" })).toEqual({});
});

test("treats a commission of 0 as none", () => {
  expect([undefined, 0, "0.00", "3.50"].map((commission) => hasCommission({ commission }))).toEqual([
    false,
    false,
    false,
    true,
  ]);
});

// The function goes to the first of the next month and one day back: 2028-03-01 gives 29 February
// in a leap year, and 2025-01-01 gives 2024-12-31 across the year's end.
test.each([
  ["2028-02-29", "2028-2-29"],
  ["2024-12-05", "2024-12-31"],
])("returns the last day of the month: for %s it is %s", (today, last) =>
  expect(lastDayOfMonth(today)).toBe(last),
);

test.each([
  [{ status: "3", payAmount: "120.00" }, /余额不足/],
  [{ status: 6, payAmount: 0 }, /没有可提现/],
  [{ status: 4, payAmount: 120 }, undefined],
])("explains why the bill %o can't be withdrawn", (bill, reason) => {
  // A row without a pattern makes `reason &&` yield undefined, so the same line also checks that
  // no reason is given.
  expect(whyNotWithdrawn(bill)).toEqual(reason && expect.stringMatching(reason));
});
