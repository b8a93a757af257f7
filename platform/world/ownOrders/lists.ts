/** The orders that an engineer sees, by list, by search and by day. */
import type { OrderSearch, TaskDay, TaskStep } from "@/apis/catalogue/ownOrders";
import type { AppRole } from "@/apis/records/user";
import type { Engineer } from "../engineers";
import { listIn } from "../lists";
import { dayText, daysAfter, minutesAfter } from "../times";
import type { World } from "../world";
import { isOverdue, STAGES, stageOf, VISIT_PERIODS } from "./job";
import { isAssignedTo, isInSight, type OwnOrder } from "./moves";

const newestFirst = (orders: OwnOrder[]) =>
  orders.toSorted((a, b) => b.job.takenAt.getTime() - a.job.takenAt.getTime());

/** The orders that the engineer does or did in person: their money, fines and records. */
export const ordersOf = (world: World, engineer: Engineer): OwnOrder[] =>
  newestFirst(world.orders.filter((order): order is OwnOrder => isAssignedTo(order, engineer)));

/** All orders that the engineer sees in a role, with those of the members whom they lead. */
export const visibleOrders = (world: World, engineer: Engineer, role?: AppRole): OwnOrder[] =>
  newestFirst(world.orders.filter((order): order is OwnOrder => isInSight(world, order, engineer, role)));

type IsIn = (order: OwnOrder, now: Date) => boolean;

const isDueWithin =
  (minutes: number): IsIn =>
  ({ job }, now) =>
    job.dueAt !== undefined && !isOverdue(job, now) && job.dueAt < minutesAfter(now, minutes);

const DAY = 24 * 60;

const isWriteOffOverdue: IsIn = ({ job }, now) => isOverdue(job, now) && stageOf(job).tab === "toWriteOff";

/** Lists that the app asks for by key; a topic with a list of its own adds a line. */
const LISTS: Record<string, IsIn> = {
  ...Object.fromEntries(
    Object.values(STAGES).map(({ tab }) => [tab, ({ job }: OwnOrder) => stageOf(job).tab === tab]),
  ),
  deadOrder: ({ job }, now) => job.dueAt !== undefined && minutesAfter(job.dueAt, DAY) < now,
  timeout: ({ job }, now) => isOverdue(job, now),
  appointTimeout: ({ job }, now) => isOverdue(job, now) && stageOf(job).task === "toAppoint",
  writeOffTimeout: isWriteOffOverdue,
  timeoutNotWriteOff: isWriteOffOverdue,
  willTimeout: isDueWithin(60),
  mayTimeout: isDueWithin(6 * 60),
  urge: ({ job }) => job.urgedAt !== undefined && stageOf(job).task !== undefined,
  unpaid: ({ job }) => job.stage === "finished",
};

/** The parts in which the app shows a list; "all" is the whole of it. */
export const SUB_LISTS = {
  timeout: ["all", "appointTimeout", "writeOffTimeout"],
  willTimeout: ["all", "toAppoint", "toWriteOff"],
};

export function ordersIn(world: World, engineer: Engineer, list: string): OwnOrder[] {
  const isIn = LISTS[list] ?? (() => false);
  return visibleOrders(world, engineer).filter((order) => isIn(order, world.now()));
}

/** How many orders each list holds. */
export const listCounts = (world: World, engineer: Engineer): Record<string, number> =>
  Object.fromEntries(Object.keys(LISTS).map((list) => [list, ordersIn(world, engineer, list).length]));

/** Overdue or soon to be, or urged by the customer. */
export const urgentOrders = (world: World, engineer: Engineer) => [
  ...new Set(["timeout", "willTimeout", "urge"].flatMap((list) => ordersIn(world, engineer, list))),
];

const liesIn = (period: string | undefined, day: string | undefined) => {
  const [first, last] = listIn(period);
  return !first || (day !== undefined && day >= first && day <= (last ?? first));
};

const dayOf = ({ job }: OwnOrder, step: string) => {
  const at = job.log.findLast(({ what }) => what === step)?.at;
  return at && dayText(at);
};

/** The app's search form; a field left empty matches all. */
export function findOrders(world: World, engineer: Engineer, search: Partial<OrderSearch>): OwnOrder[] {
  const { status, orderType, keyword = "", orderNo, mobile, customerName = "" } = search;
  const several = listIn(status);
  const statuses = several.length ? several : [String(status ?? "")].filter(Boolean);
  const lists = [search.orderTypeLimit, search.type, search.subType].filter((list) => list && list !== "all");
  const now = world.now();
  const engineers = listIn(search.engineerId);
  return visibleOrders(world, engineer).filter((order) => {
    const { customer, job } = order;
    const texts = [order.orderNo, customer.name, customer.mobile, customer.district + customer.street];
    return (
      lists.every((list) => LISTS[list ?? ""]?.(order, now)) &&
      (!statuses.length || statuses.includes(String(stageOf(job).status))) &&
      (!orderType || String(orderType) === String(order.type)) &&
      (!engineers.length || engineers.includes(String(job.engineerId))) &&
      (!orderNo || orderNo === order.orderNo) &&
      (!mobile || mobile === customer.mobile) &&
      customer.name.includes(customerName) &&
      texts.some((text) => text.includes(keyword)) &&
      liesIn(search.acceptTime, dayText(job.takenAt)) &&
      liesIn(search.appointTime, job.visit?.day) &&
      liesIn(search.installTime, dayOf(order, "核销订单")) &&
      liesIn(search.finishTime, dayOf(order, "验收通过"))
    );
  });
}

/** The day on which something is to be done for the order: what should have been done before is for today. */
function taskDay({ job }: OwnOrder, today: string): string {
  const planned =
    job.stage === "suspended" ? job.waitsUntil : job.stage === "appointed" ? job.visit?.day : today;
  return planned && planned > today ? planned : today;
}

/** What is to be done, on one day or at all; the most urgent first. */
export function tasksOf(world: World, engineer: Engineer, task?: TaskStep, day?: string): OwnOrder[] {
  const today = dayText(world.now());
  const due = ({ job }: OwnOrder) => job.dueAt?.getTime() ?? Infinity;
  return visibleOrders(world, engineer)
    .filter((order) => {
      const { task: own } = stageOf(order.job);
      return own && (!task || own === task) && (!day || taskDay(order, today) === day);
    })
    .toSorted((a, b) => (due(a) === due(b) ? 0 : due(a) - due(b)));
}

/** The orders with something to do that the engineer would see in this role. */
export const openTasks = (world: World, engineer: Engineer, role: AppRole) =>
  visibleOrders(world, engineer, role).filter(({ job }) => stageOf(job).task);

const TASKS: TaskStep[] = ["toAppoint", "toSignIn", "toWriteOff"];

export const taskCounts = (world: World, engineer: Engineer, day?: string) =>
  Object.fromEntries(TASKS.map((task) => [task, tasksOf(world, engineer, task, day).length])) as Record<
    TaskStep,
    number
  >;

/** The visit periods among these orders, to narrow a day by. */
export const visitPeriods = (orders: OwnOrder[]) =>
  VISIT_PERIODS.map((name, value) => ({
    name,
    value,
    count: orders.filter(({ job }) => job.visit?.period === value).length,
  })).filter(({ count }) => count > 0);

const DAYS_BEFORE = 6;
const DAYS = 30;

/** The app opens the strip of days at the seventh, which is today. */
export function schedule(world: World, engineer: Engineer): TaskDay[] {
  const today = dayText(world.now());
  return Array.from({ length: DAYS }, (_, index) => {
    const day = daysAfter(today, index - DAYS_BEFORE);
    const counts = taskCounts(world, engineer, day);
    const count = TASKS.reduce((sum, task) => sum + counts[task], 0);
    return { day, weekDay: new Date(`${day}T00:00Z`).getUTCDay(), count, ...counts };
  });
}
