// Rules of the appointment page: what the order allows, what is still missing, and when to warn.
import type { AppointInfo, AppointOperates, Engineer } from "@/apis/catalogue";
import type { NameByCode } from "@/apis/records/common";
import type { NumberLike } from "@/apis/types";
import { getDateRange } from "@/common/utils/dates";
import type { Question } from "@/pages/common/forms/formCheck";
import { isOver, noVisit, visitName, type VisitTime } from "./visitTime";

/** Either book a visit, or put the order off because the customer is not ready for it. */
export type Way = "appointOrder" | "delayAppoint";

/** Returns whether the order has a visit. The servers then call the step "改约" instead of "预约". */
export const isBooked = ({ operates }: AppointOperates): boolean => operates.appointOrder === "改约";

/** The notice if the visit was booked after the engineer had opened the page. */
export const BOOKED_MEANWHILE = {
  title: "上门时间已被预约",
  text: "该订单刚刚已预约了上门时间。您填写的内容已保留，如需更改上门时间，请补充改约原因后提交。",
};

/** Returns the ways that the servers offer for the order, with their names. */
export function waysOf({ operates }: AppointOperates, isChange: boolean): NameByCode {
  const all: Record<Way, string> = {
    appointOrder: isChange ? "正常改约" : "正常预约",
    delayAppoint: "异常挂起",
  };
  return Object.fromEntries(Object.entries(all).filter(([way]) => way in operates));
}

/** Returns why a way is not possible for this order; empty if it is. */
export const closedBecause = (
  { appointProhibitHint, suspendProhibitHint }: AppointOperates,
  way: Way,
): string => (way === "delayAppoint" ? suspendProhibitHint : appointProhibitHint) || "";

/** Returns whether the order no longer offers the chosen way, or bars suspending it, while the other way is offered. */
export function isWithdrawn(chosen: Way, offered: AppointOperates): boolean {
  const other: Way = chosen === "appointOrder" ? "delayAppoint" : "appointOrder";
  const isBarred = chosen === "delayAppoint" && Boolean(closedBecause(offered, chosen));
  return other in offered.operates && (isBarred || !(chosen in offered.operates));
}

/** Why the order is put off, and how many days ahead the next visit may be. */
interface SuspensionType {
  value: NumberLike;
  day: NumberLike;
  text: string;
}

const NEED_TWO_PICTURES = ["不符合安装条件", "商品问题", "其他原因"];

/** What the engineer enters. Pictures are full addresses. */
export const emptyForm = ({ lockSizeInfo }: AppointInfo) => ({
  way: "appointOrder" as Way,
  visit: noVisit(),
  engineerId: undefined as NumberLike | undefined,
  /** Code of the reason for changing a booked visit. */
  reason: "" as NumberLike,
  /** The reason for the change as typed by the engineer, if the servers offer no list. */
  ownReason: "",
  callRecord: [] as string[],
  lockSize: lockSizeInfo?.pic ? [lockSizeInfo.pic] : [],
  suspensionType: undefined as NumberLike | undefined,
  problemPictures: [] as string[],
  detail: "",
});

export type VisitEntries = ReturnType<typeof emptyForm>;

interface Situation {
  way: Way;
  isChange: boolean;
  info: AppointInfo;
  engineers: Engineer[];
  engineer?: Engineer;
  /** Text of the reason, not its code. */
  reason: string;
  type?: SuspensionType;
}

/** Returns the questions in the order in which missing answers are reported. */
export function questionsOf(
  form: VisitEntries,
  { way, isChange, info, engineers, engineer, reason, type }: Situation,
): Question[] {
  const { visit, problemPictures } = form;
  const agrees = way === "appointOrder";
  const hasNoName = engineers.length === 1 && !engineers[0]?.name;
  const needsTwo = NEED_TWO_PICTURES.includes(type?.text ?? "");
  return [
    {
      name: "callRecord",
      answer: form.callRecord,
      missing: agrees && Boolean(info.requireAppointRecordPic) && "请上传此次预约的通话记录截图",
    },
    { name: "visit", answer: visit.date, missing: "请选择预约日期" },
    { name: "engineer", answer: engineers, wrong: hasNoName && "请先进行实名操作" },
    { name: "engineer", answer: engineer?.name, missing: agrees && "请选择指定工程师" },
    { name: "reason", answer: reason, missing: agrees && isChange && "请填写改约原因" },
    { name: "visit", answer: visit.periodText, missing: "请选择预约时间段" },
    {
      name: "visit",
      answer: visit.date,
      wrong: isOver(visit) && "预约时间不能在当前时间之前",
    },
    { name: "type", answer: type?.value, missing: !agrees && "请选择异常挂起类型" },
    {
      name: "pictures",
      answer: problemPictures,
      missing: !agrees && "请上传问题图片",
      wrong: !agrees && needsTwo && problemPictures.length < 2 && "请上传至少两张问题图片",
    },
    { name: "detail", answer: form.detail, missing: !agrees && "请填写详细说明" },
  ];
}

const SHORTEST_CALL_MS = 10_000;

/**
 * Returns whether the day was probably not agreed with the customer: chosen right after dialling, or the last day
 * possible.
 */
export function looksInvented(day: string, way: Way, msSinceCall: number, limitDays: number): boolean {
  if (msSinceCall < SHORTEST_CALL_MS) return true;
  return way === "appointOrder" && limitDays > 0 && day === getDateRange(limitDays, "after")[1];
}

/** Returns whether the visit was changed so often that the platform suggests putting the order off. */
export function isChangedTooOften(info: AppointInfo, { operates }: AppointOperates): boolean {
  const most = Number(info.changeAppointHintCount ?? 0);
  return "delayAppoint" in operates && most > 0 && Number(info.changeAppointCount ?? 0) >= most;
}

interface Planned {
  orderNo: string;
  visit: VisitTime;
  engineerName?: string;
  address?: string;
}

/** Returns the entry for the phone's calendar. */
export function reminderOf(way: Way, { orderNo, visit, engineerName, address }: Planned) {
  const [start, end] = visit.periodText.split("-");
  const when = `上门时间：${visitName(visit).replace(" ", "")}，单号: ${orderNo}`;
  const agrees = way === "appointOrder";
  return {
    title: agrees ? "Qelvano上门提醒" : "Qelvano再预约提醒",
    description: agrees ? `${engineerName}有一个待上门订单，${when}` : `您有一个挂起订单，${when}`,
    location: agrees ? address : undefined,
    startTime: `${visit.date} ${start}`,
    endTime: `${visit.date} ${end}`,
  };
}
