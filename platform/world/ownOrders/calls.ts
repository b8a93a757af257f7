/** How an engineer reaches his customer, and what the platform knows of it. */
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

/** The numbers from which engineers call this order's customer, by engineer; none for those who call from their own. */
const callers = slice<Order, Record<number, string>>(() => ({}));

export const callerMobile = (order: Order, { id, mobile }: Engineer) => callers(order)[id] ?? mobile;

/** A number of the platform with an extension; some merchants give the customer's own. */
export const customerPhone = (order: Order) =>
  factsOf(order).customerPhone ?? `${moves.virtualNumberOf(order)}转分机${order.orderNo.slice(-4)}`;

const isVirtual = (order: Order) => customerPhone(order).startsWith(moves.virtualNumberOf(order));

const memberOf = ({ id, mobile, info }: Engineer) => ({ id, name: info.name ?? "", mobile });

function membersFor(world: World, engineer: Engineer): AppointInfo["members"] {
  const { appRole } = engineer.info;
  const { id: _, ...himself } = memberOf(engineer);
  if (appRole === "engineer") return himself;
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

/** The customer's own number, once he has missed enough calls in a day. */
export function realNumber(world: World, engineer: Engineer, orderNo: string): string {
  const { job, customer } = moves.ownOrder(world, engineer, orderNo);
  const today = dayText(world.now());
  const missed = job.calls.filter(({ at, answered }) => !answered && dayText(at) === today);
  if (missed.length < CALLS_BEFORE_REAL_NUMBER) {
    refuse(`当日拨打${CALLS_BEFORE_REAL_NUMBER}次均无人接听后，才能获取客户真实号码`);
  }
  return customer.mobile;
}

/** A picture of the phone's call list shows how the customer took the call. */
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

/** How many visits there are on each day from one to another, by period; without an id, of all whom he leads. */
export function visitDays(
  world: World,
  engineer: Engineer,
  { engineerId, from, to }: { engineerId: string; from: string; to: string },
): AppointDay[] {
  const all = engineer.info.appRole === "engineer" ? [engineer] : peopleOf(world, engineer);
  const one = world.engineers.find(({ id }) => String(id) === engineerId);
  const visits = (one ? [one] : all)
    .flatMap((member) => ordersOf(world, member))
    .flatMap(({ job }) => job.visit ?? []);
  return Array.from({ length: MOST_DAYS }, (_, index) => daysAfter(from, index))
    .filter((day) => day <= to)
    .map((date) => {
      const periods = visits.filter(({ day }) => day === date).map(({ period }) => period);
      const countOf = (period: number) => periods.filter((one) => one === period).length;
      const appointTimeInfo = Object.fromEntries(periods.map((period) => [period, countOf(period)]));
      return { date, totalCount: periods.length, appointTimeInfo };
    });
}
