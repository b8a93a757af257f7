// Calls to the customer: phone numbers, the record of calls, and the days on which engineers are free.
import type { AppointDay, AppointInfo, CallProofBody } from "@/apis/catalogue";
import { refuse } from "../../refusal";
import type { Engineer } from "../engineers";
import type { Order } from "../orders";
import { outside } from "../phones";
import { slice } from "../slice";
import { peopleOf } from "../teamGroups";
import { dayText, daysAfter } from "../times";
import type { World } from "../world";
import { factsOf } from "./facts";
import { VISIT_PERIODS } from "./job";
import { ordersOf } from "./lists";
import * as moves from "./moves";
import { visitInfo } from "./visiting";

const CALLS_BEFORE_REAL_NUMBER = 3;

/** Numbers from which engineers call this order's customer, by engineer id. Without an entry they use their own. */
const callers = slice<Order, Record<number, string>>(() => ({}));

export const callerMobile = (order: Order, { id, mobile }: Engineer) => callers(order)[id] ?? mobile;

/**
 * Returns the number to call: a number of the platform with an extension, or the customer's own if the merchant shows
 * it.
 */
export const customerPhone = (order: Order) =>
  factsOf(order).customerPhone ?? `${moves.virtualNumberOf(order)}转分机${order.orderNo.slice(-4)}`;

const isVirtual = (order: Order) => customerPhone(order).startsWith(moves.virtualNumberOf(order));

const memberOf = ({ id, mobile, info }: Engineer) => ({ id, name: info.name ?? "", mobile });

function membersFor(world: World, engineer: Engineer): AppointInfo["members"] {
  const { appRole } = engineer.info;
  const { id: _, ...self } = memberOf(engineer);
  if (appRole === "engineer") return self;
  const members = peopleOf(world, engineer).map(memberOf);
  return appRole === "groupLeader" ? [{ groupMembers: members }] : members;
}

export function appointInfo(world: World, engineer: Engineer, orderNo: string): AppointInfo {
  const order = moves.ownOrder(world, engineer, orderNo);
  const { job, customer } = order;
  const hasReached = moves.hasReachedCustomer(job);
  return {
    members: membersFor(world, engineer),
    customerName: customer.name,
    mobile: customerPhone(order),
    callerMobile: callerMobile(order, engineer),
    isVirtualMobile: isVirtual(order) ? 1 : 0,
    appointDays: moves.APPOINT_DAYS,
    appointTimeConfig: Object.fromEntries(VISIT_PERIODS.entries()),
    hasEffectiveCallRecord: hasReached,
    needScreenShots: !isVirtual(order) && !hasReached,
    hasMakeCall: job.calls.length ? 1 : 0,
    canAppointFailed: moves.may(order, "reportNoContact") && moves.hasMissedCustomer(job),
    ...visitInfo(world, engineer, order),
  };
}

export function callFrom(world: World, engineer: Engineer, orderNo: string, mobile: string) {
  if (!/^1\d{10}$/.test(mobile)) refuse("手机号格式不正确");
  callers(moves.ownOrder(world, engineer, orderNo))[engineer.id] = mobile;
}

/** Returns the customer's own number. Refuses until the customer has missed enough calls today. */
export function realNumber(world: World, engineer: Engineer, orderNo: string): string {
  const { job, customer } = moves.ownOrder(world, engineer, orderNo);
  const today = dayText(world.now());
  const missed = job.calls.filter(({ at, answered }) => !answered && dayText(at) === today);
  if (missed.length < CALLS_BEFORE_REAL_NUMBER) {
    refuse(`当日拨打${CALLS_BEFORE_REAL_NUMBER}次均无人接听后，才能获取客户真实号码`);
  }
  return customer.mobile;
}

/** Adds a call that a screenshot of the phone's call list proves. */
export function proveCall(
  world: World,
  engineer: Engineer,
  { orderNo, pic }: Pick<CallProofBody, "orderNo" | "pic">,
) {
  const { customer, callScreenshot } = outside(world);
  if (!pic) refuse("请上传通话截图");
  if (callScreenshot === "refused") refuse("未识别到与该客户的通话记录，请重新上传");
  moves.recordCall(world, engineer, orderNo, customer === "answers");
}

const MOST_DAYS = 62;

/**
 * Returns the number of open visits for each day and period. Without an id, counts the visits of everyone whom the
 * engineer leads; in the role `engineer`, only their own.
 */
export function visitDays(
  world: World,
  engineer: Engineer,
  { engineerId, from, to }: { engineerId: string; from: string; to: string },
): AppointDay[] {
  const all = engineer.info.appRole === "engineer" ? [engineer] : peopleOf(world, engineer);
  const one = world.engineers.find(({ id }) => String(id) === engineerId);
  const visits = (one ? [one] : all)
    .flatMap((member) => ordersOf(world, member))
    .flatMap(({ job }) => (["appointed", "signedIn"].includes(job.stage) && job.visit) || []);
  return Array.from({ length: MOST_DAYS }, (_, index) => daysAfter(from, index))
    .filter((day) => day <= to)
    .map((date) => {
      const periods = visits.filter(({ day }) => day === date).map(({ period }) => period);
      const countOf = (period: number) => periods.filter((one) => one === period).length;
      const appointTimeInfo = Object.fromEntries(periods.map((period) => [period, countOf(period)]));
      return { date, totalCount: periods.length, appointTimeInfo };
    });
}
