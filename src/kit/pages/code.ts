import type { Component } from "vue";
import { isPhoneApp } from "../phone/platform";
import { idle } from "../timing";
import { pageSetup } from "./stack";

/**
 * Components of loaded pages, so that they open at once. `import` is asynchronous and would first show an empty frame
 * again.
 */
const loadedPages = new Map<string, Component>();

async function load(path: string): Promise<Component> {
  const { default: page } = await pageSetup().loader(path)();
  loadedPages.set(path, page);
  return page;
}

/** Returns the component of the page at `path`, or a promise if its code is not loaded yet. */
export const pageCode = (path: string): Component | Promise<Component> =>
  pageSetup().loaded?.[path] ?? loadedPages.get(path) ?? load(path);

const pictures = new Map<string, HTMLImageElement>();

/** Loads pictures before they are shown, and keeps them: browsers may drop pictures that no element uses. */
export function fetchPictures(addresses: string[]) {
  for (const address of addresses) {
    if (pictures.has(address)) continue;
    const picture = new Image();
    picture.src = address;
    pictures.set(address, picture);
  }
}

/** The browser's information about the network. Few browsers have it. */
interface Connection {
  saveData?: boolean;
  type?: string;
  effectiveType?: string;
}

/**
 * Returns whether pages may be loaded in advance: not over mobile data or a slow network, nor while the phone saves
 * data.
 */
function mayLoadAhead(): boolean {
  // The phone app contains the code of all pages, so loading it uses no network.
  if (isPhoneApp) return true;
  const {
    saveData,
    type,
    effectiveType = "4g",
  } = (navigator as { connection?: Connection }).connection ?? {};
  return navigator.onLine && !saveData && type !== "cellular" && effectiveType === "4g";
}

/**
 * Loads the code of pages before they are opened: the first at once, then another one whenever the phone is idle. Resolves
 * when all are loaded, or could not be.
 */
export async function fetchAhead(paths: string[]) {
  for (const path of paths) {
    if (path !== paths[0]) await idle();
    if (mayLoadAhead()) await Promise.resolve(pageCode(path)).catch(() => {});
  }
}
