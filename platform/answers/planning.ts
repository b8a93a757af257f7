// The service calendar, and the route between a day's visits.
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { listIn } from "../world/lists";
import { itinerary, routeThrough, serviceCalendar } from "../world/ownOrders/planning";

export default [
  answer(catalogue.serviceCalendar, ({ world, engineer, body, origin }) =>
    serviceCalendar(world, engineer, body, origin),
  ),
  answer(catalogue.mapArrive, ({ world, engineer, body: { orderNos, lat, long } }) =>
    itinerary(world, engineer, listIn(orderNos), { lat: Number(lat), long: Number(long) }),
  ),
  answer(catalogue.getRouteByTitude, ({ body: { origin, waypoints, destination } }) =>
    JSON.stringify(routeThrough([origin, ...waypoints.split("|"), destination])),
  ),
];
