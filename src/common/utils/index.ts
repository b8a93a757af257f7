import * as all from "./all";

export * from "./all";

/** All helpers, for the platform's web pages, which call them by name. The app itself imports them one by one. */
export const $mUtils = all;

/** Returns the helper with a name that came from outside, or undefined if there is none. */
export function findUtil(name: string): ((data?: unknown) => unknown) | undefined {
  const found = Object.hasOwn(all, name) ? (all as Record<string, unknown>)[name] : undefined;
  return typeof found === "function" ? (found as (data?: unknown) => unknown) : undefined;
}
