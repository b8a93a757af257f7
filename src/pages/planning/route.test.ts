import { expect, test } from "vitest";
import { arrowsAlong, hasPlace, isFoldedAfter, liftsOf, markersOf, pointsOf, routeRequest } from "./route";

const own = { lat: 30.2, long: 120.1 };
const wang = { lat: "30.3", long: "120.2", customerName: "王女士" };
const li = { lat: 30.4, long: 120.3, customerName: "李先生" };

test.each([
  ["uses a single stop as the destination", [li], "", ["mapStartPng", "mapEndPng"]],
  ["uses the stops before the last one as waypoints", [wang, wang, li], "30.3,120.2|30.3,120.2", undefined],
])("%s", (_, stops, waypoints, pictures) => {
  expect(routeRequest(own, stops)).toEqual({ origin: "30.2,120.1", destination: "30.4,120.3", waypoints });
  const expected = pictures ?? ["mapStartPng", "mapThroughPng", "mapThroughPng", "mapEndPng"];
  expect(markersOf(own, stops).map(({ picture }) => picture)).toEqual(expected);
});

test("labels each stop with its customer, and not the start", () => {
  expect(markersOf(own, [wang])).toMatchObject([
    { message: "" },
    { message: "客户姓名:王女士", long: 120.2 },
  ]);
});

test.each([
  [{ lat: "30.3", long: "120.2" }, true],
  [{ lat: 0, long: 0 }, false],
  [{ lat: "", long: "" }, false],
  [{}, false],
])("%j has a position: %s", (stop, expected) => {
  expect(hasPlace(stop)).toBe(expected);
});

test("moves labels up until none covers another one", () => {
  const size = { width: 100, height: 20 };
  const oneHouse = { x: 200, y: 300, ...size };
  const nextDoor = { x: 250, y: 295, ...size };
  const farAway = { x: 400, y: 300, ...size };
  expect(liftsOf([oneHouse, oneHouse, nextDoor, farAway])).toEqual([0, 20, 35, 0]);
});

const steps = [{ path: "120.1,30.2;120.2,30.2" }, { path: "120.2,30.3" }];

test.each([
  ["joins the steps of the first route into one line", { status: 0, result: { routes: [{ steps }, {}] } }, 3],
  ["returns no line if the service has found no route", { status: 1, result: { routes: [{ steps }] } }, 0],
  ["returns no line if the answer contains no routes", { status: 0, result: { routes: {} } }, 0],
])("%s", (_, answer, count) => {
  const points = pointsOf(JSON.stringify(answer));
  expect(points).toHaveLength(count);
  if (count) expect(points[2]).toEqual({ lat: 30.3, long: 120.2 });
});

test.each([
  [40, false, false],
  [41, false, true],
  [-40, true, true],
  [-41, true, false],
])("a swipe of %i px changes the panel from folded: %s to folded: %s", (moved, before, after) => {
  expect(isFoldedAfter(moved, before)).toBe(after);
});

test("draws arrows at equal distances around a corner, pointing along the route", () => {
  const line = [
    { x: 0, y: 0 },
    { x: 30, y: 0 },
    { x: 30, y: 30 },
  ];
  expect(arrowsAlong(line, 20)).toEqual([
    { x: 10, y: 0, angle: 0 },
    { x: 30, y: 0, angle: 90 },
    { x: 30, y: 20, angle: 90 },
  ]);
});
