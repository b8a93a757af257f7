// Lists of an engineer's orders, the search, and the daily tasks.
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

/** Returns the orders that the engineer does in person. Income, fines and records are based on them. */
export const ordersOf = (world: World, engineer: Engineer): OwnOrder[] =>
  newestFirst(world.orders.filter((order): order is OwnOrder => isAssignedTo(order, engineer)));

/** Returns all orders that the engineer sees in a role, including those of the members whom they lead. */
export const visibleOrders = (world: World, engineer: Engineer, role?: AppRole): OwnOrder[] =>
  newestFirst(world.orders.filter((order): order is OwnOrder => isInSight(world, order, engineer, role)));

type IsIn = (order: OwnOrder, now: Date) => boolean;

const isDueWithin =
  (minutes: number): IsIn =>
  ({ job }, now) =>
    job.dueAt !== undefined && !isOverdue(job, now) && job.dueAt < minutesAfter(now, minutes);

const DAY = 24 * 60;

const isWriteOffOverdue: IsIn = ({ job }, now) => isOverdue(job, now) && stageOf(job).tab === "toWriteOff";

/** For the key of each order list in the app, returns whether an order belongs to it. */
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
  // No order here is a rework or was reviewed badly.
  reService: () => false,
  recentBadReview: () => false,
};

/** The tabs into which the app divides two of the lists; "all" shows the whole list. */
export const SUB_LISTS = {
  timeout: ["all", "appointTimeout", "writeOffTimeout"],
  willTimeout: ["all", "toAppoint", "toWriteOff"],
};

export function ordersIn(world: World, engineer: Engineer, list: string): OwnOrder[] {
  const isIn = LISTS[list] ?? (() => false);
  return visibleOrders(world, engineer).filter((order) => isIn(order, world.now()));
}

/** Returns the number of the engineer's orders in each list of the app, by the list's key. */
export const listCounts = (world: World, engineer: Engineer): Record<string, number> =>
  Object.fromEntries(Object.keys(LISTS).map((list) => [list, ordersIn(world, engineer, list).length]));

/** Returns orders that are overdue, will soon be, or for which the customer wants a faster visit. */
export const urgentOrders = (world: World, engineer: Engineer) => [
  ...new Set(["timeout", "willTimeout", "urge"].flatMap((list) => ordersIn(world, engineer, list))),
];

const isInPeriod = (period: string | undefined, day: string | undefined) => {
  const [first, last] = listIn(period);
  return !first || (day !== undefined && day >= first && day <= (last ?? first));
};

const dayOf = ({ job }: OwnOrder, step: string) => {
  const at = job.log.findLast(({ what }) => what === step)?.at;
  return at && dayText(at);
};

/** Returns the orders that match the app's search form. Empty fields match everything. */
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
      isInPeriod(search.acceptTime, dayText(job.takenAt)) &&
      isInPeriod(search.appointTime, job.visit?.day) &&
      isInPeriod(search.installTime, dayOf(order, "核销订单")) &&
      isInPeriod(search.finishTime, dayOf(order, "验收通过"))
    );
  });
}

/** Returns the day of the order's next step. Overdue steps are listed for today. */
function taskDay({ job }: OwnOrder, today: string): string {
  const planned =
    job.stage === "suspended" ? job.waitsUntil : job.stage === "appointed" ? job.visit?.day : today;
  return planned && planned > today ? planned : today;
}

/** Returns the orders with a task, most urgent first, optionally of one kind or for one day. */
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

/** Returns the orders with a task that the engineer sees in this role. */
export const openTasks = (world: World, engineer: Engineer, role: AppRole) =>
  visibleOrders(world, engineer, role).filter(({ job }) => stageOf(job).task);

const TASKS: TaskStep[] = ["toAppoint", "toSignIn", "toWriteOff"];

export const taskCounts = (world: World, engineer: Engineer, day?: string) =>
  Object.fromEntries(TASKS.map((task) => [task, tasksOf(world, engineer, task, day).length])) as Record<
    TaskStep,
    number
  >;

/** Returns the visit periods of these orders, which the app offers as a filter. */
export const visitPeriods = (orders: OwnOrder[]) =>
  VISIT_PERIODS.map((name, value) => ({
    name,
    value,
    count: orders.filter(({ job }) => job.visit?.period === value).length,
  })).filter(({ count }) => count > 0);

const DAYS_BEFORE = 6;
const DAYS = 30;

/** Returns the number of tasks for each day. The app expects today as the seventh day. */
export function schedule(world: World, engineer: Engineer): TaskDay[] {
  const today = dayText(world.now());
  return Array.from({ length: DAYS }, (_, index) => {
    const day = daysAfter(today, index - DAYS_BEFORE);
    const counts = taskCounts(world, engineer, day);
    const count = TASKS.reduce((sum, task) => sum + counts[task], 0);
    return { day, weekDay: new Date(`${day}T00:00Z`).getUTCDay(), count, ...counts };
  });
}
