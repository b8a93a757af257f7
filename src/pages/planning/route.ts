import type { MapRoute } from "@/apis/catalogue";
import { listOf } from "@/apis/serverList";
import type { NumberLike } from "@/apis/types";
import type { AssetName } from "@/config/assets.config";

/** GCJ-02. */
export interface Place {
  lat: number;
  long: number;
}

export interface MapMarker extends Place {
  picture: AssetName;
  /** Stands beside it all the time. */
  message: string;
}

interface Stop {
  lat?: NumberLike;
  long?: NumberLike;
  customerName: string;
}

/** Without coordinates, a stop's place is unknown; `0`, an empty text and null mean the same. */
export const hasPlace = ({ lat, long }: Pick<Stop, "lat" | "long">) =>
  Boolean(Number(lat)) && Boolean(Number(long));

/** The route service takes the latitude first. */
export function routeRequest(own: Place, stops: Stop[]) {
  const [origin, ...places] = [own, ...stops].map(({ lat, long }) => `${lat},${long}`);
  return { origin, destination: places.pop() ?? "", waypoints: places.join("|") };
}

/** It answers with the longitude first; no points where it knows no way. */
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
  /** The middle of its lower edge, in px of the map. */
  x: number;
  y: number;
  width: number;
  height: number;
}

/** How far each label must move up so that none covers another one, such as two customers in one house. */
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

/** Where the panel over the map lies after a finger has moved so far down on it. */
export const isFoldedAfter = (moved: number, isFolded: boolean) =>
  Math.abs(moved) > SWIPE ? moved > 0 : isFolded;

interface Pixel {
  x: number;
  y: number;
}

/** Places along a drawn line for arrows that show its direction, in degrees from the right, clockwise. */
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
