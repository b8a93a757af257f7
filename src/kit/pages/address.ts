import type { Query } from "./types";

/** Splits "/pages/x/y?a=b" into route and parameters, without decoding them. */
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

/** Returns the address that the browser shows for a page, with encoded parameters. */
export function browserAddress(base: string, route: string, query: Query): string {
  const search = new URLSearchParams(query).toString();
  return `${base}${route}${search ? `?${search}` : ""}`;
}

/** Returns the page and parameters of a browser address. The route is empty if the address has none. */
export function readBrowserAddress(
  base: string,
  pathname: string,
  search: string,
): { route: string; query: Query } {
  const route = pathname.startsWith(base) ? pathname.slice(base.length).replace(/^\/+|\/+$/g, "") : "";
  return { route, query: Object.fromEntries(new URLSearchParams(search)) };
}
