// The service calendar: booked visits by day, and the route between them.
import type { MapRoute, ServiceCalendar } from "@/apis/catalogue";
import type { NumberLike } from "@/apis/types";
import type { Engineer } from "../engineers";
import { listIn } from "../lists";
import { areaOf, distanceBetween, type Place } from "../orders";
import { orderCommon } from "../orderRecord";
import { daysAfter } from "../times";
import type { World } from "../world";
import { groupsOf } from "./assignment";
import { customerPhone } from "./calls";
import { stageOf, visitText, type Stage } from "./job";
import { isInSight, ownOrder, type OwnOrder } from "./moves";

const AHEAD: Stage[] = ["appointed", "signedIn"];

const visitsOf = (world: World, engineer: Engineer): OwnOrder[] =>
  world.orders
    .filter((order) => isInSight(world, order, engineer))
    .filter(({ job }) => AHEAD.includes(job.stage) && job.visit !== undefined);

const periodOf = ({ job }: OwnOrder) => job.visit?.period ?? 0;

const plannedOrder = (order: OwnOrder, members: { id: NumberLike; name: string }[], origin: string) => {
  const { orderNo, customer, job } = order;
  const { productInfo, customerTitude = {} } = orderCommon(order, origin);
  return {
    wmx_order_no: orderNo,
    customer_name: customer.name,
    customer_mobile: customerPhone(order).replace(/转分机.*/, ""),
    city: areaOf(customer).join("|"),
    address: customer.street,
    customerTitude,
    appointTime: job.visit && visitText(job.visit),
    engineerName: members.length > 1 ? members.find(({ id }) => id === job.engineerId)?.name : undefined,
    productInfo,
    statusDesc: stageOf(job).name,
  };
};

export function serviceCalendar(
  world: World,
  engineer: Engineer,
  asked: { date: string; engineerId?: string },
  origin: string,
): ServiceCalendar {
  const groups = groupsOf(world, engineer);
  const members = groups.length
    ? groups.flatMap((group) => group.members)
    : [{ id: engineer.id, name: engineer.info.name ?? "" }];
  const chosen = asked.engineerId ? listIn(asked.engineerId) : undefined;
  const visits = visitsOf(world, engineer).filter(
    ({ job }) => !chosen || chosen.includes(String(job.engineerId)),
  );
  const on = (date: string) => visits.filter(({ job }) => job.visit?.day === date);
  const orders = on(asked.date).toSorted((a, b) => periodOf(a) - periodOf(b));
  const first = `${asked.date.slice(0, 7)}-01`;
  const month = Array.from({ length: 31 }, (_, index) => daysAfter(first, index));
  return {
    appointOrders: orders.length
      ? { [asked.date]: orders.map((order) => plannedOrder(order, members, origin)) }
      : {},
    monthOrdersStatistics: month
      .filter((day) => day.startsWith(first.slice(0, 7)))
      .map((day) => ({ totalCount: on(day).length })),
    engineerList: members.map(({ id, name }) => ({ id, name })),
    groupList: Object.fromEntries(
      groups.map(({ groupName, members: groupMembers }, index) => [index + 1, { groupName, groupMembers }]),
    ),
    orderNextOptStatusArr: {},
  };
}

/** Returns the stops of a route from `start`: sorted by period, and within a period always the nearest one next. */
export function itinerary(world: World, engineer: Engineer, orderNos: string[], start: Place) {
  const left = orderNos.map((orderNo) => ownOrder(world, engineer, orderNo));
  const stops = [{ ...start, customerName: "" }];
  while (left.length) {
    const here = stops[stops.length - 1];
    const away = ({ customer }: OwnOrder) => distanceBetween(here, customer);
    left.sort((a, b) => periodOf(a) - periodOf(b) || away(a) - away(b));
    const { lat, long, name } = left.splice(0, 1)[0].customer;
    stops.push({ lat, long, customerName: name });
  }
  return stops;
}

const placeIn = (text: string): Place => {
  const [lat = 0, long = 0] = text.split(",").map(Number);
  return { lat, long };
};

/** Returns a route on the map. Between two places it goes north or south first, then east or west. */
export function routeThrough(places: string[]): MapRoute {
  const points = places.filter(Boolean).map(placeIn);
  const steps = points.slice(1).map((to, index) => {
    const from = points[index];
    const corner = { lat: from.lat, long: to.long };
    return { path: [from, corner, to].map(({ lat, long }) => `${long},${lat}`).join(";") };
  });
  return { status: 0, result: { routes: [{ steps }] } };
}
