import { Capacitor } from "@capacitor/core";
import { Geolocation, type PermissionStatus, type Position } from "@capacitor/geolocation";
import { Failure, refused } from "../failure";
import { pause } from "../timing";
import { callPlugin, extras } from "./native";
import { EXACT_WITHIN, measureInBrowser, ROUGH_WITHIN, toServerPosition, withAddress } from "./position";
import type { LocationGroup } from "./types";

/**
 * Milliseconds for which a position counts as current. An iPhone that is asked first reports where it was some time ago.
 */
const CURRENT_FOR = 10_000;
/** Accuracy in metres that ends the wait for a more exact position. */
const EXACT_ENOUGH = 50;

/** Key in `sessionStorage` for the id of the running watch, which would go on forever after a reload. */
const WATCH_KEY = "phone.positionWatch";

async function clearWatch() {
  const id = sessionStorage.getItem(WATCH_KEY);
  if (id) await Geolocation.clearWatch({ id });
  sessionStorage.removeItem(WATCH_KEY);
}

const isAllowed = ({ location, coarseLocation }: PermissionStatus) =>
  location === "granted" || coarseLocation === "granted";

/**
 * Asks the engineer for the permission to use the position, and waits for the answer. On iPhones the position plug-in
 * asks only once and then never answers again, but "Allow Once" ends soon after the engineer has opened another app.
 */
export async function requestPositionPermission(): Promise<PermissionStatus> {
  if (Capacitor.getPlatform() === "android") return Geolocation.requestPermissions();
  let state = await Geolocation.checkPermissions();
  while (state.location === "prompt") {
    await extras.askForPosition();
    await pause(1000);
    state = await Geolocation.checkPermissions();
  }
  return state;
}

/**
 * Asks for the permission if it is missing, before the time for the position runs. Rejects if it is denied, or if
 * location is switched off in the phone's settings.
 */
async function ensurePermission() {
  const state = await Geolocation.checkPermissions();
  if (!isAllowed(state) && !isAllowed(await requestPositionPermission())) throw refused("getLocation");
}

/**
 * Measures an iPhone's position by watching it for a moment. The plug-in's `getCurrentPosition` has no time limit on
 * iPhones, and after one failure the plug-in reports nothing more until its last watch has been cleared.
 */
async function watchBriefly(): Promise<Position["coords"]> {
  let best: Position["coords"] | undefined;
  const start = performance.now();
  const isOver = () => {
    const waited = performance.now() - start;
    return waited > ROUGH_WITHIN || (best && (best.accuracy <= EXACT_ENOUGH || waited > EXACT_WITHIN));
  };
  await clearWatch();
  while (!isOver()) {
    let hasFailed = false;
    const id = await Geolocation.watchPosition({ enableHighAccuracy: true }, (position) => {
      if (!position) hasFailed = true;
      else if (Date.now() - position.timestamp > CURRENT_FOR) return;
      else if (!best || position.coords.accuracy <= best.accuracy) best = position.coords;
    });
    sessionStorage.setItem(WATCH_KEY, id);
    do await pause(100);
    while (!hasFailed && !isOver());
    await clearWatch();
  }
  if (!best) throw new Failure("getLocation:fail no position");
  return best;
}

/** Calls made at the same time share one watch, because the plug-in only recovers when no other watch is running. */
let watching: ReturnType<typeof watchBriefly> | undefined;

const measureOnIphone = () => (watching ??= watchBriefly().finally(() => (watching = undefined)));

/**
 * Returns the phone's position. Android is asked through the web view: the plug-in needs a service of Google there, and
 * shows an English dialog on phones without it, which are common in China.
 */
export const nativePosition: LocationGroup["current"] = async (options) => {
  await callPlugin("getLocation", ensurePermission());
  const isAndroid = Capacitor.getPlatform() === "android";
  const coords = await (isAndroid ? measureInBrowser(options) : callPlugin("getLocation", measureOnIphone()));
  const { longitude, latitude } = coords;
  // Give the phone's address service the unconverted position (WGS-84), which it expects.
  return withAddress(toServerPosition(coords), () => extras.addressOf({ longitude, latitude }));
};
