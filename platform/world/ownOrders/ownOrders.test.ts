// @vitest-environment node
import { beforeEach, expect, test } from "vitest";
import type { AppRole } from "@/apis/records/user";
import type { Engineer } from "../engineers";
import { hallOrders } from "../hall";
import { grab } from "../taking";
import { removeMember } from "../teams";
import { dayText, daysAfter } from "../times";
import { createWorld, type World } from "../world";
import { giveUp, turnDown } from "./leaving";
import { assign } from "./assignment";
import { bookVisit } from "./booking";
import { callFrom, visitDays } from "./calls";
import { doorInfo } from "./doorSignIn";
import { findOrders, listCounts, tasksOf } from "./lists";
import * as moves from "./moves";
import { operatesOf } from "./operations";
import { orderDetail } from "./records";
import { addOwnOrder } from "./seed";

/**
 * Plays orders through their stages in a world created anew for each test, then checks what the
 * moves changed and what pages, lists and counts show. The first test takes an order from the
 * hall; most others let addOwnOrder put one straight into the stage they need. Time passes only
 * when a test moves the world's clock, and steps within a test build on each other.
 */
let world: World;
let chen: Engineer;
let wang: Engineer;
let today: string;
beforeEach(() => {
  world = createWorld();
  // Positions matter: chen is engineer 0 and wang engineer 4, so member 0 in the role table below
  // is chen.
  [chen, , , , wang] = world.engineers;
  // Read once per test, so it keeps naming the starting day after the clock has moved.
  today = dayText(world.now());
});

/**
 * Waits add up: wait(24) puts the clock another 86,400,000 ms ahead. Times already stored in jobs
 * stay put, which is how orders become overdue.
 */
const wait = (hours: number) => (world.clockAhead += hours * 60 * 60_000);
const detail = (orderNo: string) => orderDetail(world, wang, moves.ownOrder(world, wang, orderNo), "");

test("takes an order from the hall to its payment", () => {
  const [{ orderNo }] = hallOrders(world, wang, "grab");
  const visit = { day: daysAfter(today, 1), period: 2 };
  const seen: unknown[] = [];
  // Records the status, the label of the booking button (undefined when it isn't offered) and
  // whether write-off is offered.
  const look = () => {
    const { orderDetail, operates } = detail(orderNo);
    seen.push([orderDetail.status, operates.appointOrder, "writeOff" in operates]);
  };

  grab(world, wang, orderNo);
  look();
  expect(() => moves.appoint(world, wang, orderNo, visit)).toThrow("请先联系客户");
  // One answered call is enough for both bookings below, because booking leaves the job's calls in
  // place.
  moves.recordCall(world, wang, orderNo, true);
  moves.appoint(world, wang, orderNo, visit);
  look();
  moves.appoint(world, wang, orderNo, { ...visit, period: 3 });
  moves.signIn(world, wang, orderNo);
  look();
  moves.complete(world, wang, orderNo);
  moves.approve(world, orderNo);
  moves.pay(world, orderNo);
  look();

  // The rows are: taken, booked, signed in, paid. Booked and signed in share status "5", so only
  // the buttons tell them apart.
  expect(seen).toEqual([
    ["0", "预约", false],
    ["5", "改约", false],
    ["5", undefined, true],
    ["1", undefined, false],
  ]);
  // Only the second booking counts as a change, and later moves keep the visit, so period 3 still
  // shows after payment.
  expect(detail(orderNo).orderDetail).toMatchObject({
    changeAppointTimes: 1,
    appointTime: `${visit.day} 14:00-16:00`,
  });
  expect(listCounts(world, wang)).toMatchObject({ paid: 1, toWriteOff: 0 });
});

test("counts only open visits in the booking calendar, and opens no door for a closed order", () => {
  for (const stage of ["appointed", "signedIn", "writtenOff", "cancelled"] as const) {
    addOwnOrder(world, wang, { stage });
  }
  const days = visitDays(world, wang, {
    engineerId: String(wang.id),
    from: daysAfter(today, -1),
    to: daysAfter(today, 9),
  });
  // Sums over the whole range, so the result doesn't depend on the days of the visits. Of the four
  // orders, only the appointed and the signed-in one count.
  expect(days.reduce((sum, { totalCount }) => sum + Number(totalCount), 0)).toBe(2);

  const { orderNo } = addOwnOrder(world, wang, { stage: "appointed" });
  // The order is taken, so closing it moves its job to "cancelled" instead of setting the order's
  // closed flag.
  moves.closeOrder(world, orderNo);
  expect(() => doorInfo(world, wang, orderNo, "")).toThrow("订单已关闭");
});

// The moves are functions because world, wang and today get their values only in beforeEach, after
// this table is built.
test.each<[string, Parameters<typeof addOwnOrder>[2]["stage"], (orderNo: string) => void]>([
  ["accepting somebody else's order", "dispatched", (orderNo) => moves.accept(world, chen, orderNo)],
  ["accepting an order twice", "accepted", (orderNo) => moves.accept(world, wang, orderNo)],
  ["signing in without a booked visit", "accepted", (orderNo) => moves.signIn(world, wang, orderNo)],
  [
    "completing an order before signing in at the door",
    "appointed",
    (orderNo) => moves.complete(world, wang, orderNo),
  ],
  [
    "a visit yesterday",
    "appointed",
    (orderNo) => moves.appoint(world, wang, orderNo, { day: daysAfter(today, -1), period: 0 }),
  ],
  [
    "a visit next year",
    "appointed",
    (orderNo) => moves.appoint(world, wang, orderNo, { day: daysAfter(today, 365), period: 0 }),
  ],
  [
    "a visit without a day",
    "appointed",
    (orderNo) => moves.appoint(world, wang, orderNo, { day: "", period: 0 }),
  ],
  ["cancelling completed work", "writtenOff", (orderNo) => moves.cancel(world, wang, orderNo, "")],
  ["paying before the work was accepted", "writtenOff", (orderNo) => moves.pay(world, orderNo)],
])("refuses %s, and changes nothing", (_, stage, move) => {
  const order = addOwnOrder(world, wang, { stage });
  // Moves change the order object in place, so without a deep copy the order would be compared
  // with itself.
  const before = structuredClone(order);
  expect(() => move(order.orderNo)).toThrow();
  expect(order).toEqual(before);
});

test("frees a returned order for others and gives the engineer no new one for a while", () => {
  const refused = addOwnOrder(world, wang, { stage: "dispatched" });
  const givenUp = addOwnOrder(world, wang, { stage: "appointed" });
  turnDown(world, wang, refused.orderNo);
  giveUp(world, wang, givenUp.orderNo);
  expect(hallOrders(world, chen, "grab")).toEqual(expect.arrayContaining([refused, givenUp]));
  expect(() => grab(world, wang, refused.orderNo)).toThrow("放弃过订单");
  wait(24);
  // Passes if grab doesn't throw: a day later the same engineer may take the order again.
  grab(world, wang, refused.orderNo);
});

test("lists a suspended order on its day, and as overdue after it", () => {
  const { orderNo } = addOwnOrder(world, wang, { stage: "accepted" });
  const day = daysAfter(today, 3);
  // The length must be exactly 1, so an order listed twice would count as not due.
  const isDue = (on: string) => tasksOf(world, wang, "toAppoint", on).length === 1;
  moves.suspend(world, wang, orderNo, "装修中", day);
  expect([isDue(today), isDue(day)]).toEqual([false, true]);
  // The order was due until the end of day 3, which is the start of day 4. Waiting 96 hours lands
  // within day 4, so it is overdue.
  wait(4 * 24);
  expect(isDue(daysAfter(today, 4))).toBe(true);
  expect(detail(orderNo).orderDetail).toMatchObject({ timeout: "1", timeoutDesc: "已超时" });
});

test("lets a provider assign an order, but not the engineer who does it", () => {
  const order = moves.ownOrder(world, chen, "8600000001");
  // Both checks use the same order and stage, so the difference comes from the role: the button is
  // offered to any role but "engineer".
  expect(operatesOf(wang, order)).toHaveProperty("dispatchEngineer");
  expect(operatesOf(chen, order)).not.toHaveProperty("dispatchEngineer");
});

test.each<[AppRole, member: number, isSeen: boolean]>([
  ["service", 0, true],
  ["service", 3, true],
  ["dispatcher", 3, true],
  ["groupLeader", 0, true],
  // This colleague is in a group that somebody else leads.
  ["groupLeader", 3, false],
  ["engineer", 0, false],
])(
  "in the role %s, lists, counts and searches include the order assigned to colleague %i: %s",
  (role, member, isSeen) => {
    const colleague = world.engineers[member];
    const { orderNo } = addOwnOrder(world, wang, { stage: "accepted" });
    const taken = addOwnOrder(world, colleague, { stage: "accepted" });
    // From here the job belongs to the colleague, so wang can see the order only through a leading
    // role.
    assign(world, wang, orderNo, colleague.mobile);
    // Set after the assignment, which thus runs under wang's initial role. Visibility reads the
    // role at each call, so the lists below follow the new one.
    wang.info.appRole = role;
    const expected = isSeen ? [orderNo] : [];
    expect(findOrders(world, wang, {}).map((order) => order.orderNo)).toEqual(expected);
    expect(listCounts(world, wang).toAppoint).toBe(expected.length);
    expect(tasksOf(world, wang)).toHaveLength(expected.length);
    // Orders that members took themselves don't belong to the team.
    expect(() => moves.ownOrder(world, wang, taken.orderNo)).toThrow("没有找到该订单");
  },
);

test("shows a new order of the outlet to its dispatcher, and keeps those assigned to members in the provider's lists", () => {
  const dispatcher = world.engineers[5];
  dispatcher.info.appRole = "dispatcher";
  const { orderNo } = addOwnOrder(world, wang, { stage: "accepted" });
  assign(world, dispatcher, orderNo, chen.mobile);
  // The assigned order is still open, so its engineer can't leave the team. The dispatcher who
  // assigned it can, and the order stays in wang's list.
  expect(() => removeMember(world, wang, chen.id)).toThrow("未完成的团队订单");
  removeMember(world, wang, dispatcher.id);
  expect(findOrders(world, wang, {}).map((order) => order.orderNo)).toEqual([orderNo]);
});

// Both rows send the colleague's number and differ only in the name, so the name alone must decide
// who gets the job.
test.each([
  ["the engineer who books it", "王五", 10005],
  ["the colleague", "陈建国", 10001],
])("assigns a visit booked with a colleague's number to %s, as the sent name says", (_, engineerName, id) => {
  const order = addOwnOrder(world, wang, { stage: "accepted" });
  const { orderNo } = order;
  // Booking requires an answered call, so one is recorded first.
  moves.recordCall(world, wang, orderNo, true);
  callFrom(world, wang, orderNo, chen.mobile);
  const date = daysAfter(today, 1);
  bookVisit(world, wang, { orderNo, date, time: 1, engineerName, engineerMobile: chen.mobile });
  expect(order.job).toMatchObject({ engineerId: id, stage: "appointed" });
});
