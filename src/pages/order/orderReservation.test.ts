import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { AppointInfo, AppointOperates } from "@/apis/catalogue";
import { firstProblem } from "@/pages/common/forms/formCheck";
import { guidesFor } from "./components/orderReservation/guides";
import {
  emptyForm,
  isChangedTooOften,
  isWithdrawn,
  looksInvented,
  questionsOf,
  type VisitEntries,
  type Way,
} from "./orderReservation";

beforeEach(() => vi.useFakeTimers({ now: new Date("2024-05-10T09:30+08:00") }));
afterEach(() => vi.useRealTimers());

const info: AppointInfo = { members: [], requireAppointRecordPic: 1 };
const li = { id: 1, name: "李四", mobile: "13800000001" };
const visit = { date: "2024-05-12", time: "1", periodText: "10:00-12:00" };
const pictures = (count: number) => Array.from({ length: count }, (_, index) => `${index}.png`);

type Situation = Parameters<typeof questionsOf>[1];

/** A form in which nothing is missing. */
const complete = {
  appointOrder: [
    { visit, callRecord: pictures(1) },
    { engineer: li, reason: "客户有事" },
  ],
  delayAppoint: [
    { visit, problemPictures: pictures(1), detail: "装修" },
    { type: { value: 2, day: 30, text: "客户正在装修" } },
  ],
} satisfies Record<string, [Partial<VisitEntries>, Partial<Situation>]>;

test.each<[keyof typeof complete, string | undefined, Partial<VisitEntries>, Partial<Situation>?]>([
  ["appointOrder", undefined, {}],
  ["appointOrder", "请上传此次预约的通话记录截图", { callRecord: [], visit: { ...visit, date: "" } }],
  ["appointOrder", "请选择预约日期", { visit: { ...visit, date: "" } }, { engineer: undefined }],
  ["appointOrder", "请先进行实名操作", {}, { engineers: [{ ...li, name: "" }], engineer: undefined }],
  ["appointOrder", "请选择指定工程师", {}, { engineer: undefined, reason: "" }],
  ["appointOrder", "请填写改约原因", { visit: { ...visit, periodText: "" } }, { reason: "" }],
  ["appointOrder", undefined, {}, { reason: "", isChange: false }],
  ["appointOrder", "请选择预约时间段", { visit: { date: "2024-05-09", time: "", periodText: "" } }],
  ["appointOrder", "预约时间不能在当前时间之前", { visit: { ...visit, date: "2024-05-09" } }],
  [
    "appointOrder",
    "预约时间不能在当前时间之前",
    { visit: { date: "2024-05-10", time: "0", periodText: "07:00-09:00" } },
  ],
  ["delayAppoint", undefined, { callRecord: [] }, { engineer: undefined }],
  ["delayAppoint", "请选择异常挂起类型", { problemPictures: [] }, { type: undefined }],
  ["delayAppoint", "请上传问题图片", { problemPictures: [], detail: "" }],
  [
    "delayAppoint",
    "请上传至少两张问题图片",
    { detail: "" },
    { type: { value: 4, day: 15, text: "商品问题" } },
  ],
  ["delayAppoint", "请填写详细说明", { detail: "" }],
])("the form for %s reports: %s", (way, message, entries, situation = {}) => {
  const [entered, around] = complete[way];
  const form = { ...emptyForm(info), ...entered, ...entries };
  const questions = questionsOf(form, {
    way,
    isChange: true,
    info,
    engineers: [li],
    reason: "",
    ...around,
    ...situation,
  });
  expect(firstProblem(questions)?.message).toBe(message);
});

test("doubts a day chosen right after the call, and the last possible day", () => {
  const asked = [
    looksInvented("2024-05-12", "appointOrder", 9_999, 7),
    looksInvented("2024-05-12", "delayAppoint", 9_999, 7),
    looksInvented("2024-05-17", "appointOrder", Infinity, 7),
    looksInvented("2024-05-16", "appointOrder", 10_000, 7),
    looksInvented("2024-05-17", "delayAppoint", Infinity, 7),
    looksInvented("2024-05-10", "appointOrder", Infinity, 0),
  ];
  expect(asked).toEqual([true, true, true, false, false, false]);
});

test.each([
  [3, 3, true],
  ["5", "3", true],
  [2, 3, false],
  [9, 0, false],
])(
  "after %s changes of a visit, with a reminder from %s on, suggests putting the order off: %s",
  (changeAppointCount, changeAppointHintCount, expected) => {
    const counts = { ...info, changeAppointCount, changeAppointHintCount };
    expect(isChangedTooOften(counts, { operates: { delayAppoint: "异常挂起" } })).toBe(expected);
    expect(isChangedTooOften(counts, { operates: { appointOrder: "改约" } })).toBe(false);
  },
);

const both = { appointOrder: "预约", delayAppoint: "异常挂起" };

test.each<[string, Way, AppointOperates, boolean]>([
  ["both are offered", "delayAppoint", { operates: both }, false],
  ["suspending is barred", "delayAppoint", { operates: both, suspendProhibitHint: "不可挂起" }, true],
  ["booking is barred", "appointOrder", { operates: both, appointProhibitHint: "不可预约" }, false],
  ["only suspending is offered", "appointOrder", { operates: { delayAppoint: "异常挂起" } }, true],
  ["only booking is offered", "delayAppoint", { operates: { appointOrder: "预约" } }, true],
  ["nothing is offered", "delayAppoint", { operates: {} }, false],
])("if %s, the chosen way %s has to be left: %s", (_, way, offered, expected) =>
  expect(isWithdrawn(way, offered)).toBe(expected),
);

test("offers in the guides only what the order allows", () => {
  const barred = { canSendSms: false, canDelay: false, appointDays: 15 };
  const [, unreachable] = guidesFor("联系不上客户", barred);
  expect(unreachable?.buttons).toEqual([{ key: "chatMessage", name: "给平台留言" }]);
  expect(unreachable?.text).toMatch(/耐心等待/);
  const later = (appointDays: number) => guidesFor("预约失败", { ...barred, appointDays })[1]?.text;
  expect(later(15)).toContain("往后拉长（最长可预约至15天内），");
  expect(later(0)).toContain("往后拉长，");
});
