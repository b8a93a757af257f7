import type { Component } from "vue";
import { isPhoneApp } from "../phone/platform";
import { idle } from "../timing";
import { pageSetup } from "./stack";

/** What has arrived; a browser that is asked again draws a frame without the page before it answers. */
const known = new Map<string, Component>();

async function read(path: string): Promise<Component> {
  const { default: page } = await pageSetup().loader(path)();
  known.set(path, page);
  return page;
}

/** The component of the page at `path`, at once when it is at hand. */
export const pageCode = (path: string): Component | Promise<Component> => known.get(path) ?? read(path);

const pictures = new Map<string, HTMLImageElement>();

/** Fetches pictures before they are shown, and holds them: browsers forget what nothing shows. */
export function fetchPictures(addresses: string[]) {
  for (const address of addresses) {
    if (pictures.has(address)) continue;
    const picture = new Image();
    picture.src = address;
    pictures.set(address, picture);
  }
}

/** What the browser tells of the line; few do. */
interface Line {
  saveData?: boolean;
  type?: string;
  effectiveType?: string;
}

/** Code that may never be needed must cost no data, and not hold up what somebody waits for. */
function isLineFree(): boolean {
  // The phone app has its files with it.
  if (isPhoneApp) return true;
  const { saveData, type, effectiveType = "4g" } = (navigator as { connection?: Line }).connection ?? {};
  return navigator.onLine && !saveData && type !== "cellular" && effectiveType === "4g";
}

/** Fetches the code of pages before they are opened: the likeliest at once, then one whenever the phone is idle. */
export async function fetchAhead(paths: string[]) {
  for (const path of paths) {
    if (isLineFree()) await Promise.resolve(pageCode(path)).catch(() => {});
    await idle();
  }
}
