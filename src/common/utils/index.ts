import * as all from "./all";

export * from "./all";

/** Every helper by its name, for the platform's web pages, which call them at run time. The app imports them one by one. */
export const $mUtils = all;

/** A helper whose name came from outside. */
export function findUtil(name: string): ((data?: unknown) => unknown) | undefined {
  const found = Object.hasOwn(all, name) ? (all as Record<string, unknown>)[name] : undefined;
  return typeof found === "function" ? (found as (data?: unknown) => unknown) : undefined;
}
