// Suspending an order: the reasons, and for how many days the visit can be postponed.
import type { Engineer } from "../engineers";
import { refuse } from "../../refusal";
import { dayText, daysAfter } from "../times";
import type { World } from "../world";
import { suspend } from "./moves";

/**
 * `day` is the furthest number of days ahead that the visit can be postponed. The 0 of value 3 is
 * no limit, because suspendVisit skips the check of the day for that type.
 */
export const SUSPENSION_TYPES = [
  { value: 1, day: 7, text: "客户近期没有时间" },
  { value: 2, day: 30, text: "客户正在装修" },
  { value: 3, day: 0, text: "客户无法确定时间" },
  { value: 4, day: 15, text: "商品问题" },
];
const WITHOUT_DAY = 3;

interface Suspension {
  type: unknown;
  remark: string;
  day: string;
  picture: string;
}

export function suspendVisit(world: World, engineer: Engineer, orderNo: string, given: Suspension) {
  const { type, remark, day, picture } = given;
  // The type arrives unchecked, so Number lets both 2 and "2" find their entry.
  const chosen = SUSPENSION_TYPES.find(({ value }) => value === Number(type));
  if (!chosen) return refuse("请选择异常挂起类型");
  if (!picture) refuse("请上传原因图片");
  if (chosen.value !== WITHOUT_DAY) {
    if (!day) refuse("请选择预约时间");
    // The days are compared as text, which follows the calendar because year, month and day have
    // fixed places. The last day itself still passes.
    if (day > daysAfter(dayText(world.now()), chosen.day)) refuse(`预约时间不能超过${chosen.day}天`);
  }
  suspend(world, engineer, orderNo, `${chosen.text}，${remark}`, day);
}
