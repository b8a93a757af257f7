import { expect, test } from "vitest";
import type { Order } from "@/apis/records/order";
import { nextStepHint, openTask, overdueMarks } from "./ownOrder";

const order = (fields: Partial<Order>): Order => ({ orderNo: "86001", ...fields });

test("marks orders that are overdue or that somebody has asked about", () => {
  expect(overdueMarks(order({ timeout: "1", remindFlag: 1 }))).toBe("超时,催单");
  expect(overdueMarks(order({ timeout: "0", remindFlag: 1 }))).toBe("催单");
  expect(overdueMarks(order({}))).toBe("");
});

test.each<[Partial<Order>, string]>([
  [{ status: 0, nextOpLeftTime: 90000 }, "距预约超时剩余: 1天01小时00分钟"],
  [{ status: "5", nextOpLeftTime: "3725" }, "距签到超时剩余: 01小时02分钟"],
  [{ status: 10, nextOpLeftTime: 59 }, "距下次预约超时剩余: 00小时00分钟"],
  [{ status: 0, nextOpLeftTime: 300, timeout: "1" }, ""],
  [{ status: 6, nextOpLeftTime: 300 }, ""],
  [{}, ""],
])("shows the time left for the next step of %o", (fields, hint) => {
  expect(nextStepHint(order(fields))).toBe(hint);
});

const late = { notReturnOverSeven: true, canEditReturnLogistics: true };
const failed = { finishFailReason: "照片不清晰" };

test.each<[Partial<Order>, string, ReturnType<typeof openTask>]>([
  [late, "oldPartSendBackList", { hint: "超过7天未寄回", action: "旧件寄回" }],
  [late, "", undefined],
  [{ notReturnOverSeven: true }, "oldPartSendBackList", undefined],
  [{ ...failed, operates: { platformChat: "平台留言" } }, "", { hint: "照片不清晰", action: "平台留言" }],
  [
    { ...failed, operates: { platformChat: "留言", partsReturn: "寄回" } },
    "",
    { hint: "照片不清晰", action: "旧件寄回" },
  ],
  [failed, "", { hint: "照片不清晰", action: "" }],
])("shows what is still to do for %o in the list '%s'", (fields, fromPage, task) => {
  expect(openTask(order(fields), fromPage)).toEqual(task);
});
