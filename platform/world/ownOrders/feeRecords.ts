// The list of extra fees for which an engineer has applied.
import type { ExtraFeeRecord } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";
import { refuse } from "../../refusal";
import type { Engineer } from "../engineers";
import { orderOf, type Order } from "../orders";
import { minutesAfter, timeText } from "../times";
import type { World } from "../world";
import { extraFees, feeSettings, whyFeesAreClosed, type ExtraFee } from "./extraFees";
import { isTaken } from "./moves";

/** The numbers by which the app knows the tabs of the list. */
export const FEE_STATUS = { underReview: 1, passed: 2, refused: 3 };

/** Minutes that must pass after an application or a reminder before the engineer can send the next reminder. */
const REMINDER_MINUTES = 30;

export const feesOf = (world: World, engineer: Engineer) =>
  extraFees(world).filter(({ engineerId }) => engineerId === engineer.id);

/** Returns the engineer's fees that match the search. Empty fields match everything. */
export const findFees = (
  world: World,
  engineer: Engineer,
  { status, orderNo }: { status?: NumberLike; orderNo?: string },
) =>
  feesOf(world, engineer).filter(
    (fee) => (!status || FEE_STATUS[fee.status] === Number(status)) && (!orderNo || fee.orderNo === orderNo),
  );

/** Returns the platform's share of a fee that the customer pays, such as 0.06. */
export const commissionOn = (order: Order) =>
  (Number.parseFloat(String(feeSettings(order, "customer").customerFeeTaxRate)) || 0) / 100;

function secondsUntilReminder(world: World, { status, appliedAt, urgedAt = appliedAt }: ExtraFee): number {
  const left = minutesAfter(urgedAt, REMINDER_MINUTES).getTime() - world.now().getTime();
  return status === "underReview" ? Math.max(0, Math.ceil(left / 1000)) : 0;
}

export function feeRecord(world: World, fee: ExtraFee, fileAddress: (key: string) => string): ExtraFeeRecord {
  const order = orderOf(world, fee.orderNo);
  const isCustomers = fee.paidBy === "customer";
  return {
    id: fee.id,
    order_no: fee.orderNo,
    status: FEE_STATUS[fee.status],
    charge_from: isCustomers ? 2 : 1,
    customerFeeTaxRate: isCustomers ? commissionOn(order) : "",
    reason: [fee.reasonName, fee.subReason].filter(Boolean).join(" "),
    amount: fee.amount,
    remark: fee.remark,
    create_time: timeText(fee.appliedAt),
    reject_reason: fee.refusal,
    remindLeftSeconds: secondsUntilReminder(world, fee),
    failReason: isTaken(order) ? whyFeesAreClosed(order) : "该订单已改派，不能再申请附加费",
    pic: fee.pictures.map(fileAddress),
  };
}

export function urgeReview(world: World, engineer: Engineer, id: number) {
  const fee = feesOf(world, engineer).find((one) => one.id === id) ?? refuse("没有找到该申请");
  if (fee.status !== "underReview") refuse("该申请已审核");
  if (secondsUntilReminder(world, fee)) refuse("未到可催审核时间");
  fee.urgedAt = world.now();
}
