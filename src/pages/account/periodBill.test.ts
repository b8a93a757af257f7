/*
 * Checks which orders of a bill are listed and which text replaces an empty list, using one bill
 * for both.
 */
import { expect, test } from "vitest";
import { ordersShown, whyEmpty } from "./periodBill";

const order = { customerName: "李女士", serviceVendorId: 1 };
/**
 * Two kinds of order must stay hidden: one with a payout of 0 and one that is null.
 */
const orders = {
  8600000001: { ...order, payout: "120.00" },
  8600000002: { ...order, payout: 0 },
  8600000003: { ...order, payout: "80.00", hasPenalty: 1 },
  8600000004: null,
};

// A search needs the whole number, so the prefix "86000" finds nothing.
test.each([
  { sought: "", found: ["8600000001", "8600000003"] },
  { sought: "8600000003", found: ["8600000003"] },
  { sought: "86000", found: [] },
  { sought: "8600000002", found: [] },
])("finds the paid orders of a bill for the search text '$sought'", ({ sought, found }) => {
  expect(ordersShown(orders, sought).map(({ orderNo }) => orderNo)).toEqual(found);
});

test.each([
  ["8600000002", "该订单在本期账单中，但没有结款金额"],
  ["8600000009", "本期账单中没有该订单"],
  ["", "暂无订单"],
])("explains why the search for '%s' finds no paid order", (sought, text) => {
  expect(whyEmpty(orders, sought)).toBe(text);
});
