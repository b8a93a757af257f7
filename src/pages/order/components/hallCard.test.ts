import { expect, test } from "vitest";
import type { HallOrder } from "@/apis/records/order";
import { actionLabel, isAmount, kilometresApart, productPicture, whatTapOpens } from "./hallCard";

const orderNo = "86001";
const open = { onVacation: false, hasServiceWarning: false, hasCreditWarning: false };
const shut = { onVacation: true, hasServiceWarning: true, hasCreditWarning: true };
const offerDetail = { page: "offerOrderDetail", query: { orderNo }, renew: true };
const grabDetail = { page: "offerOrderDetail", query: { orderNo, type: "grab" }, renew: true };
const refused = { hasRefuseReason: "该订单已关闭", curOfferOrderType: "hasClosed" };

test.each<[string, Partial<HallOrder>, Parameters<typeof whatTapOpens>[1], typeof open, unknown]>([
  ["an offer order", {}, {}, open, offerDetail],
  ["a fixed-price order", {}, { isGrabOrder: true }, open, grabDetail],
  ["an order he is hired for", { isGrabbed: 1 }, {}, shut, undefined],
  [
    "a bargain, whatever gate is shut",
    { bargainId: 5 },
    { exclusiveMode: true },
    shut,
    {
      page: "offerOrderDetail",
      query: { orderNo, type: "exclusive" },
    },
  ],
  ["an exclusive order without a bargain", {}, { exclusiveMode: true }, open, offerDetail],
  ["all gates shut", {}, { isGrabOrder: true }, shut, { gate: "OpenVacationDialog" }],
  ["back from vacation", {}, {}, { ...shut, onVacation: false }, { gate: "showServiceWarningConfirm" }],
  [
    "only the credit left",
    refused,
    {},
    { ...open, hasCreditWarning: true },
    { gate: "openServiceCreditScore" },
  ],
  ["a closed offer record", refused, {}, open, { refusal: "该订单已关闭" }],
  ["a fixed price beside a refusal", refused, { isGrabOrder: true }, open, grabDetail],
  [
    "an offer that won",
    { curOfferOrderType: "hasDispatched" },
    {},
    open,
    {
      page: "orderDetail",
      query: { orderNo },
    },
  ],
])("a tap on %s", (_, order, card, gates, outcome) => {
  expect(whatTapOpens({ orderNo, ...order }, card, gates)).toEqual(outcome);
});

test("the action follows the offer", () => {
  const label = (order: Partial<HallOrder>, isGrabOrder = false) =>
    actionLabel({ orderNo, ...order }, { isGrabOrder });
  expect(label({ payOut: "待报价", canEditOffer: true })).toBe("去报价");
  expect(label({ payOut: "120" }, true)).toBe("去抢单");
  expect(label({ payOut: "已报价", canEditOffer: true })).toBe("修改报价");
  expect(label({ payOut: "已报价" })).toBe("查看详情");
  expect(label({ payOut: "已报价", isGrabbed: true })).toBe("已雇佣");
});

test("figures as servers send them", () => {
  expect([0, "0", "12.50", 80].map(isAmount)).toEqual([true, true, true, true]);
  expect([undefined, null, "", "待报价"].map(isAmount)).toEqual([false, false, false, false]);
  expect([0, "0", "2.5", 2.5].map(kilometresApart)).toEqual([0.1, 0.1, "2.5", 2.5]);
  expect(
    [["a", "b"], "a", [], "", undefined].map((productImg) => productPicture({ orderNo, productImg }) || ""),
  ).toEqual(["a", "a", "", "", ""]);
});
