// The moves by which an order proceeds after an engineer has taken it. A move that is not allowed refuses and changes
// nothing.
import { refuse } from "../../refusal";
import type { Engineer } from "../engineers";
import { orderOf, type Order } from "../orders";
import { leads } from "../teamGroups";
import { dayText, daysAfter, minutesAfter, momentOf } from "../times";
import type { World } from "../world";
import { refuseUntilPaid } from "./charges";
import { isOverdue, stageOf, VISIT_PERIODS, visitText, type Job, type Stage, type Visit } from "./job";
import { markNewsRead, notifyAbout } from "./news";

export type OwnOrder = Order & { job: Job };

const UNDER_WAY: Stage[] = ["dispatched", "accepted", "suspended", "appointed", "signedIn"];

/** The stages in which each move is allowed. */
const STARTS = {
  accept: ["dispatched"],
  turnDown: ["dispatched"],
  call: UNDER_WAY,
  appoint: ["accepted", "suspended", "appointed"],
  suspend: ["accepted", "suspended", "appointed"],
  reportNoContact: ["accepted", "suspended"],
  assign: ["dispatched", "accepted", "appointed"],
  signIn: ["appointed"],
  complete: ["signedIn"],
  giveUp: ["accepted", "suspended", "appointed"],
  cancel: ["accepted", "suspended", "appointed", "signedIn"],
  approve: ["writtenOff"],
  pay: ["finished"],
  urge: UNDER_WAY,
  close: UNDER_WAY,
} satisfies Record<string, Stage[]>;

export type Move = keyof typeof STARTS;

export const may = ({ job }: OwnOrder, move: Move) => (STARTS[move] as Stage[]).includes(job.stage);

export const isTaken = (order: Order): order is OwnOrder => order.job !== undefined;

export const isAssignedTo = (order: Order, engineer: Engineer): order is OwnOrder =>
  order.job?.engineerId === engineer.id;

/**
 * Returns whether an engineer sees an order: their own, and in a leading role those that the team has assigned to its
 * members.
 */
export const isInSight = (
  world: World,
  order: Order,
  engineer: Engineer,
  role = engineer.info.appRole,
): order is OwnOrder => isAssignedTo(order, engineer) || leads(world, engineer, order, role);

export function ownOrder(world: World, engineer: Engineer, orderNo: string): OwnOrder {
  const order = orderOf(world, orderNo);
  return isInSight(world, order, engineer) ? order : refuse("没有找到该订单");
}

function refuseUnless(order: OwnOrder, move: Move): OwnOrder {
  return may(order, move) ? order : refuse(`该订单${stageOf(order.job).name}，不能进行此操作`);
}

/** Returns the engineer's order. Refuses if the move is not allowed now. */
export const orderFor = (world: World, engineer: Engineer, orderNo: string, move: Move) =>
  refuseUnless(ownOrder(world, engineer, orderNo), move);

/** Moves an order to another stage and adds `what` to its log. The next step is overdue after `dueAt`. */
export function moveOn(world: World, { job }: OwnOrder, stage: Stage, what: string, dueAt?: Date) {
  const now = world.now();
  job.log.push({ at: now, what, late: isOverdue(job, now) });
  Object.assign(job, { stage, dueAt });
}

const isUrgent = ({ flags }: Order) => Object.values(flags).flat().includes("加急");

const appointDue = (world: World, order: Order) => minutesAfter(world.now(), isUrgent(order) ? 30 : 120);

/** Gives an order to an engineer, so it leaves the hall. The engineer still has to accept dispatched orders. */
export function startJob(
  world: World,
  order: Order,
  engineerId: number,
  stage: "accepted" | "dispatched" = "accepted",
) {
  const takenAt = world.now();
  const what = stage === "accepted" ? "接单成功" : "平台派单";
  order.job = {
    engineerId,
    takenAt,
    stage,
    log: [{ at: takenAt, what, late: false }],
    calls: [],
    visitChanges: 0,
    dueAt: appointDue(world, order),
  };
  if (stage === "dispatched") notifyAbout(world, order, "dispatched");
}

export function accept(world: World, engineer: Engineer, orderNo: string) {
  const order = orderFor(world, engineer, orderNo, "accept");
  moveOn(world, order, "accepted", "接单成功", appointDue(world, order));
  markNewsRead(engineer, orderNo);
}

/** Adds a call to the customer, such as one that a screenshot proves. */
export function recordCall(world: World, engineer: Engineer, orderNo: string, answered: boolean) {
  const { job } = orderFor(world, engineer, orderNo, "call");
  job.calls.push({ at: world.now(), answered });
}

/** Returns the platform's number that connects to the order's customer. */
export const virtualNumberOf = ({ orderNo }: Order) => `170${orderNo.slice(-8)}`;

/** Adds the call when a phone dials a number of the platform. */
export function callThrough(world: World, number: string, answered: boolean) {
  const order = world.orders.find((one): one is OwnOrder => isTaken(one) && virtualNumberOf(one) === number);
  if (order && may(order, "call")) order.job.calls.push({ at: world.now(), answered });
}

export const hasReachedCustomer = ({ calls }: Job) => calls.some(({ answered }) => answered);
export const hasMissedCustomer = ({ calls }: Job) => calls.some(({ answered }) => !answered);

const endOf = (day: string) => momentOf(daysAfter(day, 1));

/** How many days in advance a visit can be booked. */
export const APPOINT_DAYS = 15;

export function refuseUnlessPossible(world: World, { job }: OwnOrder, { day, period }: Visit) {
  if (!VISIT_PERIODS[period]) refuse("请选择预约时间段");
  const today = dayText(world.now());
  if (!(day >= today)) refuse("预约时间不能在当前时间之前");
  if (day > daysAfter(today, APPOINT_DAYS)) refuse(`预约时间不能超过${APPOINT_DAYS}天`);
  if (!hasReachedCustomer(job)) refuse("请先联系客户，再预约上门时间");
}

/** Books the visit or changes its time. */
export function appoint(world: World, engineer: Engineer, orderNo: string, { day, period }: Visit) {
  const order = orderFor(world, engineer, orderNo, "appoint");
  const { job } = order;
  refuseUnlessPossible(world, order, { day, period });
  const isChange = job.visit !== undefined;
  if (isChange) job.visitChanges += 1;
  job.visit = { day, period };
  const what = `${isChange ? "改约" : "预约"}上门时间：${visitText(job.visit)}`;
  moveOn(world, order, "appointed", what, endOf(day));
}

function wait(world: World, order: OwnOrder, day: string, what: string, dueAt: Date) {
  Object.assign(order.job, { visit: undefined, waitsUntil: day });
  moveOn(world, order, "suspended", what, dueAt);
}

/** Suspends an order because the customer isn't ready for the visit. It continues on `day`, or tomorrow without one. */
export function suspend(world: World, engineer: Engineer, orderNo: string, reason: string, day = "") {
  const order = orderFor(world, engineer, orderNo, "suspend");
  const today = dayText(world.now());
  if (day && day < today) refuse("预约时间不能在当前时间之前");
  const until = day || daysAfter(today, 1);
  wait(world, order, until, `异常挂起：${reason}`, endOf(until));
}

/** Suspends an order until tomorrow morning, because the customer doesn't answer. */
export function reportNoContact(world: World, engineer: Engineer, orderNo: string, reason: string) {
  const order = orderFor(world, engineer, orderNo, "reportNoContact");
  if (!hasMissedCustomer(order.job)) refuse("请先联系客户，再提交预约失败");
  // Forget the calls, so that the engineer must call the customer again before the next report.
  order.job.calls = [];
  const tomorrow = daysAfter(dayText(world.now()), 1);
  wait(world, order, tomorrow, `预约失败：${reason}`, momentOf(tomorrow, "10:00"));
}

/** Signs the engineer in at the customer's door. */
export function signIn(world: World, engineer: Engineer, orderNo: string) {
  moveOn(world, orderFor(world, engineer, orderNo, "signIn"), "signedIn", "上门打卡");
}

/** Completes the work (write-off). */
export function complete(world: World, engineer: Engineer, orderNo: string) {
  const order = orderFor(world, engineer, orderNo, "complete");
  refuseUntilPaid(order);
  moveOn(world, order, "writtenOff", "核销订单");
}

/** Returns an order to the stage before booking, because the work needs another visit. */
export function comeAgain(world: World, engineer: Engineer, orderNo: string, reason: string) {
  const order = orderFor(world, engineer, orderNo, "complete");
  order.job.visit = undefined;
  moveOn(world, order, "accepted", `需再次上门：${reason}`, appointDue(world, order));
}

export function cancel(world: World, engineer: Engineer, orderNo: string, reason: string) {
  moveOn(world, orderFor(world, engineer, orderNo, "cancel"), "cancelled", `取消安装：${reason}`);
}

// Moves of merchant, customer and back office

const takenOrder = (world: World, orderNo: string, move: Move) => {
  const order = orderOf(world, orderNo);
  return isTaken(order) ? refuseUnless(order, move) : refuse("该订单还没有师傅接单");
};

/** The merchant accepts the finished work. */
export function approve(world: World, orderNo: string) {
  const order = takenOrder(world, orderNo, "approve");
  moveOn(world, order, "finished", "验收通过");
  notifyAbout(world, order, "approved");
}

export function pay(world: World, orderNo: string) {
  const order = takenOrder(world, orderNo, "pay");
  moveOn(world, order, "paid", "订单结款");
  notifyAbout(world, order, "paid");
}

/** The customer asks for a faster visit. */
export function urge(world: World, orderNo: string) {
  const order = takenOrder(world, orderNo, "urge");
  order.job.urgedAt = world.now();
  notifyAbout(world, order, "urged");
}

/** The merchant closes an order, even if an engineer has taken it. */
export function closeOrder(world: World, orderNo: string) {
  const order = orderOf(world, orderNo);
  if (isTaken(order)) {
    moveOn(world, refuseUnless(order, "close"), "cancelled", "商家关闭订单");
    notifyAbout(world, order, "closed");
  } else order.closed = true;
}
