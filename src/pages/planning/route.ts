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
  words: string;
}

interface Stop {
  lat?: NumberLike;
  long?: NumberLike;
  customerName: string;
}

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
  { ...own, picture: "mapStartPng", words: "" },
  ...stops.map(({ lat, long, customerName }, index): MapMarker => ({
    lat: Number(lat),
    long: Number(long),
    picture: index === stops.length - 1 ? "mapEndPng" : "mapThroughPng",
    words: `客户姓名:${customerName}`,
  })),
];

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
