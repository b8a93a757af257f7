import { expect, test } from "vitest";
import { ordersShown } from "./periodBill";

const order = { customerName: "李女士", serviceVendorId: 1 };
const orders = {
  8600000001: { ...order, payout: "120.00" },
  8600000002: { ...order, payout: 0 },
  8600000003: { ...order, payout: "80.00", hasPenalty: 1 },
};

test.each([
  { sought: "", found: ["8600000001", "8600000003"] },
  { sought: "8600000003", found: ["8600000003"] },
  { sought: "86000", found: [] },
  { sought: "8600000002", found: [] },
])("finds the paid orders of a bill for the search text '$sought'", ({ sought, found }) => {
  expect(ordersShown(orders, sought).map(({ orderNo }) => orderNo)).toEqual(found);
});
