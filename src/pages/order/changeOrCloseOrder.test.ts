/*
 * Checks the request to hand back or close an order: which problem is reported first, what body is
 * sent, and how the barred days and the street are worked out. The cases lay their answers over
 * `emptyRequest()`, and `config` decides which extra answer a reason calls for.
 */
import { expect, test } from "vitest";
import type { HandBackConfig } from "@/apis/catalogue";
import { firstProblem } from "@/pages/common/forms/formCheck";
import {
  daysBarred,
  emptyRequest,
  requestBody,
  requestQuestions,
  streetOf,
  type Kind,
  type RequestForm,
} from "./changeOrCloseOrder";

/**
 * Flags appear as numbers and as texts, lists as arrays and as records, because both must work. 改约
 * sets both flags, and the date takes precedence, so it asks for a visit; 不装了 has no entry and
 * asks for nothing extra.
 */
const config: HandBackConfig = {
  closeReasons: ["不装了"],
  appointTimeConfig: { 0: "08:00-10:00" },
  operationConfig: {
    改约: { extraDate: 1, extraAddress: 1 },
    搬家: { extraAddress: "1" },
  },
};
const picture = "https://files.example.com/order/a.png";
/**
 * The year 2999 keeps the visit in the future whenever the tests run.
 */
const full: Partial<RequestForm> = {
  screenshot: [picture, picture.replace("a.png", "b.png")],
  extraDate: "2999-05-20",
  extraTime: "08:00-10:00",
  extraAddress: "新城路 1 号",
};

// A period that is not on offer, such as 06:00-08:00, counts as no answer, so the missing visit is
// reported although a date is given.
test.each<[Kind, Partial<RequestForm>, string]>([
  ["applyReassign", {}, "请选择改派原因"],
  ["applyClose", {}, "请选择关单原因"],
  ["applyClose", { reason: "不装了" }, "请上传证明图片"],
  ["applyReassign", { ...full, reason: "改约", extraTime: "" }, "请选择客户期望上门时间"],
  ["applyReassign", { ...full, reason: "改约", extraTime: "06:00-08:00" }, "请选择客户期望上门时间"],
  [
    "applyReassign",
    { ...full, reason: "改约", extraDate: "2024-05-20" },
    "客户期望上门时间不能在当前时间之前",
  ],
  ["applyReassign", { ...full, reason: "搬家", extraAddress: "" }, "请输入客户期望安装地址"],
])("%s with %o can't be submitted: %s", (kind, answers, message) => {
  const form = { ...emptyRequest(), ...answers };
  expect(firstProblem(requestQuestions(kind, form, config))?.message).toBe(message);
});

test.each<[Kind, string, string, string]>([
  ["applyReassign", "改约", "reassign", "2999-05-20 08:00-10:00"],
  ["applyReassign", "搬家", "reassign", "新城路 1 号"],
  ["applyClose", "不装了", "close", ""],
])("%s for the reason %s is sent as %s with '%s'", (kind, reason, type, extraInfo) => {
  const form = { ...emptyRequest(), ...full, reason };
  expect(firstProblem(requestQuestions(kind, form, config))).toBeUndefined();
  // `full` holds both a visit and an address, but only the one that the reason calls for reaches
  // `extraInfo`.
  expect(requestBody("86", kind, form, config)).toEqual({
    orderNo: "86",
    type,
    reason,
    detail: "",
    pics: "order/a.png,order/b.png",
    extraInfo,
  });
});

// From 7 reassignments on, the engineer's own share decides: 11 still means 7 days, 12 means 14.
test.each([
  [3, 0, 0],
  [5, 4, 3],
  [7, 11, 7],
  [12, 5, 7],
  [12, 12, 14],
])(
  "after %i reassignments, %i of them the engineer's fault, they get no orders for %i days",
  (all, own, days) => expect(daysBarred(all, own)).toBe(days),
);

// Empty parts are skipped, so an area that ends in "|" yields its district.
test.each([
  ["浙江省|杭州市|西湖区|翠苑街道", "翠苑街道"],
  ["浙江省|杭州市|西湖区|", "西湖区"],
  ["翠苑街道", "翠苑街道"],
  ["", ""],
])("returns the last part of the area '%s': '%s'", (city, street) => expect(streetOf(city)).toBe(street));
