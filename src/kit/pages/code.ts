import type { Component } from "vue";
import { pageSetup } from "./stack";
import type { PageLoader } from "./types";

/** What has arrived; a browser that is asked again draws a frame without the page before it answers. */
const known = new Map<string, Component>();

async function keep(path: string, reading: ReturnType<PageLoader>): Promise<Component> {
  const { default: page } = await reading;
  known.set(path, page);
  return page;
}

/** The component of the page at `path`, at once when it is at hand. */
export function pageCode(path: string): Component | Promise<Component> {
  const { loader, unwritten } = pageSetup();
  const read = loader(path);
  if (!read) return unwritten;
  return known.get(path) ?? keep(path, read());
}

/** What the browser tells of the line; few do. */
interface Line {
  saveData?: boolean;
  type?: string;
  effectiveType?: string;
}

/** Code that may never be needed must cost no data, and not hold up what somebody waits for. */
function isLineFree(): boolean {
  const { saveData, type, effectiveType = "4g" } = (navigator as { connection?: Line }).connection ?? {};
  return navigator.onLine && !saveData && type !== "cellular" && effectiveType === "4g";
}

/** Resolves when nothing else is to be done; where no browser tells, after a while. */
const idle = () =>
  new Promise<void>((goOn) => {
    if ("requestIdleCallback" in window) requestIdleCallback(() => goOn());
    else setTimeout(goOn, 1000);
  });

/** Fetches the code of pages before they are opened, the likeliest first, one whenever the phone is idle. */
export async function fetchAhead(paths: string[]) {
  for (const path of paths) {
    await idle();
    if (isLineFree()) await Promise.resolve(pageCode(path)).catch(() => {});
  }
}
