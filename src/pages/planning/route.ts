import type { MapRoute } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import type { AssetName } from "@/config/assets.config";

/** A position in GCJ-02. */
export interface Place {
  lat: number;
  long: number;
}

export interface MapMarker extends Place {
  picture: AssetName;
  /** The label above the marker, which is always visible. */
  message: string;
}

interface Stop {
  lat?: NumberLike;
  long?: NumberLike;
  customerName: string;
}

/** Returns whether the position of a stop is known. `0`, an empty text and null mean that it is not. */
export const hasPlace = ({ lat, long }: Pick<Stop, "lat" | "long">) =>
  Boolean(Number(lat)) && Boolean(Number(long));

/** Returns the request to the route service, which expects the latitude first. */
export function routeRequest(own: Place, stops: Stop[]) {
  const [origin, ...places] = [own, ...stops].map(({ lat, long }) => `${lat},${long}`);
  return { origin, destination: places.pop() ?? "", waypoints: places.join("|") };
}

/**
 * Reads the route from the service's answer, which contains the longitude first. Returns no points if there
 * is no route.
 */
export function pointsOf(answer: string): Place[] {
  const { status, result } = JSON.parse(answer) as Partial<MapRoute>;
  if (Number(status) !== 0) return [];
  return listOf(listOf(result?.routes)[0]?.steps).flatMap(({ path }) =>
    path
      .split(";")
      .map((point) => point.split(",").map(Number))
      .filter(([long, lat]) => Number.isFinite(long) && Number.isFinite(lat))
      .map(([long, lat]) => ({ lat, long })),
  );
}

export const markersOf = (own: Place, stops: Stop[]): MapMarker[] => [
  { ...own, picture: "mapStartPng", message: "" },
  ...stops.map(({ lat, long, customerName }, index): MapMarker => ({
    lat: Number(lat),
    long: Number(long),
    picture: index === stops.length - 1 ? "mapEndPng" : "mapThroughPng",
    message: `客户姓名:${customerName}`,
  })),
];

interface Label {
  /** The middle of the label's lower edge, in px of the map. */
  x: number;
  y: number;
  width: number;
  height: number;
}

/**
 * Returns how far each label must be moved up so that none covers another one, such as for two customers in
 * one house.
 */
export function liftsOf(labels: Label[]): number[] {
  const lifts = labels.map(() => 0);
  const placed: Label[] = [];
  const fromBelow = [...labels.keys()].sort((a, b) => labels[b].y - labels[a].y);
  for (const index of fromBelow) {
    const label = { ...labels[index] };
    const isCovering = (other: Label) =>
      Math.abs(label.x - other.x) < (label.width + other.width) / 2 &&
      label.y > other.y - other.height &&
      other.y > label.y - label.height;
    for (let other = placed.find(isCovering); other; other = placed.find(isCovering))
      label.y = other.y - other.height;
    placed.push(label);
    lifts[index] = labels[index].y - label.y;
  }
  return lifts;
}

const SWIPE = 40;

/**
 * Returns whether the panel over the map is folded after a swipe. `moved` is the distance in px, positive
 * for down.
 */
export const isFoldedAfter = (moved: number, isFolded: boolean) =>
  Math.abs(moved) > SWIPE ? moved > 0 : isFolded;

interface Pixel {
  x: number;
  y: number;
}

/**
 * Returns the positions of arrows along a line, `distance` px apart. `angle` is the direction in degrees,
 * clockwise from the right.
 */
export function arrowsAlong(line: Pixel[], distance: number): (Pixel & { angle: number })[] {
  let untilNext = distance / 2;
  return line.slice(1).flatMap((to, index) => {
    const from = line[index];
    const length = Math.hypot(to.x - from.x, to.y - from.y);
    const angle = (Math.atan2(to.y - from.y, to.x - from.x) * 180) / Math.PI;
    const arrows = [];
    for (; untilNext < length; untilNext += distance) {
      const part = untilNext / length;
      arrows.push({ x: from.x + (to.x - from.x) * part, y: from.y + (to.y - from.y) * part, angle });
    }
    untilNext -= length;
    return arrows;
  });
}
