import gcoord from "gcoord";
import { Failure, refused } from "../failure";
import { pause } from "../timing";
import type { GeoAddress, LocationGroup, Position } from "./types";

type PositionOptions = Parameters<LocationGroup["current"]>[0];

/** Milliseconds to wait for an exact position. After that a rough one is used. */
export const EXACT_WITHIN = 3100;
export const ROUGH_WITHIN = 10_000;

/**
 * Converts a phone's position (WGS-84) to GCJ-02, which the servers and maps use. They differ by some hundred metres.
 */
export function toServerPosition(measured: GeolocationCoordinates | { longitude: number; latitude: number }) {
  const [longitude, latitude] = gcoord.transform(
    [measured.longitude, measured.latitude] as [number, number],
    gcoord.WGS84,
    gcoord.GCJ02,
  );
  const accuracy = "accuracy" in measured ? measured.accuracy : undefined;
  return { longitude, latitude, accuracy } satisfies Position;
}

/** Returns the position that a test has stored, already in GCJ-02. */
function testPosition(): Position | undefined {
  const given = localStorage.getItem("phone.position");
  if (!given) return undefined;
  try {
    const { longitude, latitude, address } = JSON.parse(given);
    return {
      longitude: Number(longitude),
      latitude: Number(latitude),
      address: typeof address === "string" ? { poiName: address } : (address as GeoAddress | undefined),
    };
  } catch {
    throw new Failure("getLocation:fail phone.position is not readable");
  }
}

type AddressService = (place: { longitude: number; latitude: number }) => Promise<GeoAddress>;

/**
 * Milliseconds to wait for an address. Some phones ask a service that can't be reached for it, and most callers only
 * need the position.
 */
const ADDRESS_WITHIN = 3000;

/** Adds the address to a position, if the phone finds it in time. */
export async function withAddress(position: Position, addressOf: AddressService): Promise<Position> {
  if (position.address) return position;
  const { longitude, latitude } = position;
  const found = addressOf({ longitude, latitude }).catch(() => undefined);
  const tooLate = pause(ADDRESS_WITHIN).then(() => undefined);
  return { ...position, address: await Promise.race([found, tooLate]) };
}

const measure = (exact: boolean, timeout: number) =>
  new Promise<GeolocationPosition>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(resolve, reject, {
      enableHighAccuracy: exact,
      timeout,
      maximumAge: exact ? 0 : 60_000,
    }),
  );

/** Measures the position (WGS-84) by the browser or web view. */
export async function measureInBrowser({
  highAccuracy = false,
  timeout,
}: PositionOptions = {}): Promise<GeolocationCoordinates> {
  if (!navigator.geolocation) throw new Failure("getLocation:fail this browser has no position");
  try {
    const { coords } = await measure(
      highAccuracy,
      timeout ?? (highAccuracy ? EXACT_WITHIN : ROUGH_WITHIN),
    ).catch((failure: GeolocationPositionError) => {
      if (highAccuracy && failure.code === failure.TIMEOUT) return measure(false, ROUGH_WITHIN);
      throw failure;
    });
    return coords;
  } catch (failure) {
    const { code, message } = failure as GeolocationPositionError;
    if (code === 1) throw refused("getLocation");
    throw new Failure(`getLocation:fail ${message || "no position"}`);
  }
}

export const currentPosition: LocationGroup["current"] = async (options) =>
  testPosition() ?? toServerPosition(await measureInBrowser(options));
