// Settings and notices for booking an order's visit.
import type { AppointInfo, AppointOperates, ExpectedVisit } from "@/apis/catalogue";
import type { Engineer } from "../engineers";
import type { Order } from "../orders";
import { slice } from "../slice";
import { dayText, daysAfter, secondsUntil } from "../times";
import type { World } from "../world";
import { factsOf, isPartners } from "./facts";
import { VISIT_PERIODS } from "./job";
import { ownOrder, type OwnOrder } from "./moves";
import { operatesOf } from "./operations";

export const CHANGE_REASONS = [
  { reason: "客户临时有事", code: 1 },
  { reason: "货物还没有送到", code: 2 },
  { reason: "师傅时间冲突", code: 3 },
];

/**
 * Sent to the app beside the number of changes made so far. Nothing here compares the two.
 */
const CHANGES_BEFORE_REMINDER = 3;

/** Which notices about visits the engineer has read. */
export const readNoticesOf = slice<Engineer, { appoint: boolean; changeAppoint: boolean }>(() => ({
  appoint: true,
  changeAppoint: true,
}));

/** Booking settings that the back office has changed for a single order. */
export const visitTermsOf = slice<Order, Partial<AppointInfo & AppointOperates>>(() => ({}));

/**
 * Builds the booking settings from the order, its facts and the engineer's read notices. The
 * order's own terms are spread last, so that a setting changed for this order replaces the value
 * computed above it. Once a visit is booked, no time is left to count down and the timeout is 0.
 */
export function visitInfo(world: World, engineer: Engineer, order: OwnOrder): Partial<AppointInfo> {
  const { customer, job, expectedTime } = order;
  const { appoint, changeAppoint } = readNoticesOf(engineer);
  return {
    customerAddress: customer.district + customer.street,
    customerExpectedTime: expectedTime,
    customerRealPhone: factsOf(order).customerRealPhone,
    appointTimeoutLeft: job.visit ? 0 : secondsUntil(job.dueAt, world.now()),
    logisticsState: factsOf(order).logisticsState ?? "已到货",
    readAppointNotify: appoint,
    readChangeAppointNotify: changeAppoint,
    changeAppointCount: job.visitChanges,
    changeAppointHintCount: CHANGES_BEFORE_REMINDER,
    isTmallOrder: isPartners(order),
    canSendToCustomerSms: 1,
    engineerToCustomerSms: "您好，我是您订单的上门师傅，请问什么时间方便上门？",
    appointCourseId: 41,
    suspendCourseId: 42,
    ...visitTermsOf(order),
  };
}

/**
 * Both hints are empty text unless the order's own terms set them.
 */
export function visitOperates(world: World, engineer: Engineer, orderNo: string): AppointOperates {
  const order = ownOrder(world, engineer, orderNo);
  const { appointProhibitHint = "", suspendProhibitHint = "" } = visitTermsOf(order);
  return {
    operates: operatesOf(engineer, order),
    appointProhibitHint,
    suspendProhibitHint,
    packageNum: factsOf(order).packageNum,
  };
}

/**
 * Returns the visit that the customer wants. The hall's text, such as "5月21日 12:00-14:00", becomes a day and a period.
 */
export function expectedVisit(world: World, engineer: Engineer, orderNo: string): ExpectedVisit {
  const { expectedTime, job } = ownOrder(world, engineer, orderNo);
  // The first two numbers are the month and the date: "5月21日 12:00-14:00" gives 5 and 21, and the
  // hours are ignored. A text without digits gives 0 and 0, which match no day below.
  const [month = 0, date = 0] = (expectedTime.match(/\d+/g) ?? []).map(Number);
  const today = dayText(world.now());
  // The text names no year, so the day is looked up among today and the next seven days. This also
  // works across the turn of the year: on December 30, "1月2日" finds January 2 of the next year. A
  // date outside these eight days leaves `day` undefined, and then no expected time is returned.
  const day = [0, 1, 2, 3, 4, 5, 6, 7]
    .map((days) => daysAfter(today, days))
    .find((one) => Number(one.slice(5, 7)) === month && Number(one.slice(8)) === date);
  // The period is sent as its position in VISIT_PERIODS, so reordering that list changes what the
  // number means.
  const period = VISIT_PERIODS.findIndex((text) => expectedTime.endsWith(text));
  return {
    customerExpectedTime: day && `${day} ${VISIT_PERIODS[period]}`,
    expectedPeriod: period,
    reAppoint: job.visit ? 1 : 0,
  };
}
