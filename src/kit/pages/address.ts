import type { Query } from "./types";

/** Splits "/pages/x/y?a=b" into route and parameters; the texts are taken as they stand. */
export function parsePageUrl(url: string): { route: string; query: Query } {
  const mark = url.indexOf("?");
  const path = mark < 0 ? url : url.slice(0, mark);
  const query: Query = {};
  for (const pair of mark < 0 ? [] : url.slice(mark + 1).split("&")) {
    if (!pair) continue;
    const equals = pair.indexOf("=");
    query[equals < 0 ? pair : pair.slice(0, equals)] = equals < 0 ? "" : pair.slice(equals + 1);
  }
  return { route: path.replace(/^\/+/, ""), query };
}

/** The address shown in the browser: the same page with the same parameters, properly coded. */
export function browserAddress(base: string, route: string, query: Query): string {
  const search = new URLSearchParams(query).toString();
  return `${base}${route}${search ? `?${search}` : ""}`;
}

/** Reads such an address back; the route is empty when it names no page. */
export function readBrowserAddress(
  base: string,
  pathname: string,
  search: string,
): { route: string; query: Query } {
  const route = pathname.startsWith(base) ? pathname.slice(base.length).replace(/^\/+|\/+$/g, "") : "";
  return { route, query: Object.fromEntries(new URLSearchParams(search)) };
}
