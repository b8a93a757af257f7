/*
 * Covers the rules for fines: whether one counts as deducted, how long an appeal is possible,
 * whether an appeal arrived although its answer was lost, and the steps shown for it. Times are
 * passed in where the deadline matters, so the results don't depend on the real clock.
 */
import { expect, test } from "vitest";
import { readDate } from "@/common/utils/dates";
import { appealState, appealSteps, couldAppeal, deductionState, isFiled } from "./fines";

const fine = { deductId: 7, tovadaOrderNo: "A1", status: 0, withdrawId: 0 };

// A `withdrawId` other than 0 counts as deducted even while the status is 0; the amount plays no
// part.
test.each([
  [{}, "未扣除"],
  [{ status: "1" }, "已扣除"],
  [{ withdrawId: 37 }, "已扣除"],
  [{ withdrawId: undefined, amount: "20.00" }, "未扣除"],
  [{ amount: "0.00" }, "未扣除"],
])("shows a fine with %j as %s", (change, message) => {
  expect(deductionState({ ...fine, ...change })).toBe(message);
});

// The deadline includes the whole last day: on 2024-05-20 at 23:59 zero days are left, but an
// appeal is still possible, and a minute later it is not. A rejected appeal shows its state
// together with the deadline while time remains. `cannotAppealReason` changes only the text, not
// the result of `couldAppeal`.
test.each([
  ["2024-05-18 09:00", {}, true, "可申诉至 2024-05-20，还剩 2 天"],
  ["2024-05-20 23:59", {}, true, "今天是申诉的最后一天"],
  ["2024-05-21 00:00", {}, false, ""],
  ["2024-05-18 09:00", { appealStatus: "申诉中" }, true, "申诉中"],
  ["2024-05-20 09:00", { appealStatus: "申诉失败" }, true, "申诉失败，今天是申诉的最后一天"],
  ["2024-05-21 09:00", { appealStatus: "申诉失败" }, false, "申诉失败"],
  ["2024-05-18 09:00", { appealEndDate: "" }, false, ""],
  ["2024-05-18 09:00", { cannotAppealReason: "已申诉两次" }, true, "暂不可申诉"],
])("on %s, for a fine with %j: appeal possible %s, text '%s'", (time, change, isOpen, message) => {
  const now = readDate(time);
  const open = { appealEndDate: "2024-05-20", ...change };
  expect([couldAppeal(open, now), appealState(open, now)]).toEqual([isOpen, message]);
});

const latest = { appealTime: "2024-05-20 10:00:00", appealComment: "到过现场" };

// With a known earlier time, a different time proves a new appeal, whatever its state. If `before`
// is undefined, the times can't be compared, and only an appeal under review counts as the one
// sent. Another text rules it out in either case.
test.each([
  ["a new one with the same text", "2024-05-18 08:00:00", latest, "申诉中", true],
  ["an older one with the same text", latest.appealTime, latest, "申诉失败", false],
  ["one with another text", "", { ...latest, appealComment: "客户不在家" }, "申诉中", false],
  ["rejected and may be an older one", undefined, latest, "申诉失败", false],
  ["under review and may be an older one", undefined, latest, "申诉中", true],
  ["missing", "", undefined, "", false],
])(
  "checks after a lost answer whether the appeal was received: the latest one is %s",
  (_, before, appealDetail, appealStatus, isThere) => {
    const sent = { appealComment: "到过现场" };
    expect(isFiled(sent, { ...fine, appealDetail, appealStatus }, before)).toBe(isThere);
  },
);

// The review step depends on `dealTime`: without it only the filed appeal is listed, and without
// any appeal nothing is.
test("lists the review of an appeal above the appeal", () => {
  const review = { dealTime: "2024-05-21 11:30:00", dealComment: "属实" };
  const filed = {
    time: latest.appealTime,
    title: "罚款申诉已提交，等待审核",
    text: "(申诉内容：到过现场)",
  };
  expect(appealSteps({})).toEqual([]);
  expect(appealSteps({ appealDetail: latest })).toEqual([filed]);
  expect(appealSteps({ appealDetail: { ...latest, ...review }, appealStatus: "申诉成功" })).toEqual([
    { time: review.dealTime, title: "申诉成功", text: "(原因：属实)" },
    filed,
  ]);
});
