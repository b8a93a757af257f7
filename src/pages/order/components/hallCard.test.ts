/*
 * Checks what a card in the order hall does when tapped, how its button is labelled, and how
 * loosely typed prices, distances and pictures are read. The tap table combines an order, the kind
 * of card and the blocking notices, and its rows pin down which rule wins when several apply. The
 * other tests call the small helpers directly.
 */
import { expect, test } from "vitest";
import type { HallOrder } from "@/apis/records/order";
import { actionLabel, isAmount, kilometresApart, productPicture, getTapOutcome } from "./hallCard";

const orderNo = "86001";
const open = { onVacation: false, hasServiceWarning: false, hasCreditWarning: false };
/**
 * All notices are due at once, so a row that uses this also shows which one comes first, or that
 * none of them matters.
 */
const shut = { onVacation: true, hasServiceWarning: true, hasCreditWarning: true };
const offerDetail = { page: "offerOrderDetail", query: { orderNo }, renew: true };
const grabDetail = { page: "offerOrderDetail", query: { orderNo, type: "grab" }, renew: true };
const refused = { hasRefuseReason: "该订单已关闭", curOfferOrderType: "hasClosed" };

// After the name come the order's fields, the card, the notices and the expected outcome.
// `undefined` means that the tap does nothing.
test.each<[string, Partial<HallOrder>, Parameters<typeof getTapOutcome>[1], typeof open, unknown]>([
  ["an offer order", {}, {}, open, offerDetail],
  ["a fixed-price order", {}, { isGrabOrder: true }, open, grabDetail],
  ["an order that the engineer already has", { isGrabbed: 1 }, {}, shut, undefined],
  [
    "an exclusive price, even while new orders are blocked",
    { bargainId: 5 },
    { exclusiveMode: true },
    shut,
    {
      page: "offerOrderDetail",
      query: { orderNo, type: "exclusive" },
    },
  ],
  ["an exclusive order without a price", {}, { exclusiveMode: true }, open, offerDetail],
  ["an order during a vacation", {}, { isGrabOrder: true }, shut, { gate: "OpenVacationDialog" }],
  [
    "an order before a service warning was read",
    {},
    {},
    { ...shut, onVacation: false },
    { gate: "showServiceWarningConfirm" },
  ],
  [
    "an order before a credit warning was read",
    refused,
    {},
    { ...open, hasCreditWarning: true },
    { gate: "openServiceCreditScore" },
  ],
  ["an offer on a closed order", refused, {}, open, { refusal: "该订单已关闭" }],
  ["a fixed-price order that has a refusal", refused, { isGrabOrder: true }, open, grabDetail],
  [
    "an offer that was accepted",
    { curOfferOrderType: "hasDispatched" },
    {},
    open,
    {
      page: "orderDetail",
      query: { orderNo },
    },
  ],
])("opens the right page or notice after a tap on %s", (_, order, card, gates, outcome) => {
  expect(getTapOutcome({ orderNo, ...order }, card, gates)).toEqual(outcome);
});

test("names the button after the state of the offer", () => {
  const label = (order: Partial<HallOrder>, isGrabOrder = false) =>
    actionLabel({ orderNo, ...order }, { isGrabOrder });
  expect(label({ payOut: "待报价", canEditOffer: true })).toBe("去报价");
  // Any `payOut` other than "已报价" counts as not offered yet, even a price, and then only the kind
  // of order decides the label.
  expect(label({ payOut: "120" }, true)).toBe("去抢单");
  expect(label({ payOut: "已报价", canEditOffer: true })).toBe("修改报价");
  expect(label({ payOut: "已报价" })).toBe("查看详情");
  expect(label({ payOut: "已报价", isGrabbed: true })).toBe("已雇佣");
});

test("reads prices, distances and pictures as the servers send them", () => {
  expect([0, "0", "12.50", 80].map(isAmount)).toEqual([true, true, true, true]);
  // Zero is an amount, but a missing or empty value is not, so a plain truthiness check would not
  // do.
  expect([undefined, null, "", "待报价"].map(isAmount)).toEqual([false, false, false, false]);
  // Only zero is replaced, as number or text; other distances keep their type.
  expect([0, "0", "2.5", 2.5].map(kilometresApart)).toEqual([0.1, 0.1, "2.5", 2.5]);
  // The `|| ""` makes a missing picture and an empty text look alike, so the test doesn't tell
  // them apart.
  expect(
    [["a", "b"], "a", [], "", undefined].map((productImg) => productPicture({ orderNo, productImg }) || ""),
  ).toEqual(["a", "a", "", "", ""]);
});
