import { $mConfig } from "@/config/index.config";
import { decoded } from "@/utils/addressParts";
import { isPlainRecord } from "./records";

/** "a=1&b=2"; the values stay as they are, because the platform's web pages read them unencoded. */
export function objParseParam(params?: unknown): string {
  if (!isPlainRecord(params)) return "";
  const given = Object.entries(params).filter(([, value]) => value != null);
  return given.map(([key, value]) => `${key}=${value}`).join("&");
}

/** Encodes only what would not arrive of a free text inside an otherwise unencoded address. */
export const escapeForUrl = (text: unknown) =>
  String(text ?? "").replace(/[%&#+\t\n\r]/g, (sign) => encodeURIComponent(sign));

/** The query of an address as it stands there, not decoded. */
export function getRequestParameters(address: string): Record<string, string> {
  const start = address.indexOf("?");
  if (start < 0) return {};
  const [query = ""] = address.slice(start + 1).split("#");
  const pairs = query.split("&").filter(Boolean);
  return Object.fromEntries(
    pairs.map((pair) => {
      const [key = "", ...value] = pair.split("=");
      return [key, value.join("=")];
    }),
  );
}

/** Adds parameters to an address; with `merge` they replace its own ones of the same name. */
export function objParseUrlAndParam(path?: string, params?: unknown, merge = false): string {
  const address = path || "/";
  if (!isPlainRecord(params)) return address;
  return merge ? mergeQuery(address, params) : appendQuery(address, objParseParam(params));
}

function appendQuery(address: string, query: string): string {
  if (!query) return address;
  const mark = address.indexOf("?");
  const hash = address.indexOf("#");
  const end = hash >= 0 && (mark < 0 || mark < hash) ? hash : address.length;
  const head = address.slice(0, end);
  const separator = !head.includes("?") ? "?" : /[?&]$/.test(head) ? "" : "&";
  return head + separator + query + address.slice(end);
}

/** The name by which a browser knows a parameter: "%74oken" is a token too. */
const nameOf = (key: string) => decoded(key.replace(/[\t\n\r]/g, ""));

function mergeQuery(address: string, params: Record<string, unknown>): string {
  const own = Object.entries(getRequestParameters(address));
  const kept = own.filter(([key]) => Object.hasOwn(params, key) || !Object.hasOwn(params, nameOf(key)));
  const query = objParseParam({ ...Object.fromEntries(kept), ...params });
  const mark = address.indexOf("?");
  const hash = mark < 0 ? -1 : address.indexOf("#", mark);
  const head = mark < 0 ? address : address.slice(0, mark);
  return head + (query && `?${query}`) + (hash < 0 ? "" : address.slice(hash));
}

/** The host that serves the platform's web pages. */
export function webFrontEnd(): string {
  return $mConfig.baseDevStaticUrl ? `${$mConfig.baseDevStaticUrl}:8089` : $mConfig.staticUrlPath;
}

/** Address of a page of the platform's web front end; `page` names it. */
export function getLinkToMh5(params?: Record<string, unknown>): string {
  return `${webFrontEnd()}/tvd/mh5/?${objParseParam(params)}`;
}

/** Scheme and host of a full http or https address; nothing for a script, a file or any other text. */
export function webOrigin(address: string): string | undefined {
  try {
    const { protocol, origin } = new URL(address);
    return protocol === "https:" || protocol === "http:" ? origin : undefined;
  } catch {
    return undefined;
  }
}

export const isWebAddress = (address: string) => webOrigin(address) !== undefined;

/**
 * True for a page of the platform's own web front end. Only such a page gets the session token and may use
 * the store and the helpers, so a host that merely begins like the platform's must not count.
 */
export function isPlatformPage(address: string): boolean {
  const origin = webOrigin(address);
  return origin !== undefined && [webFrontEnd(), $mConfig.staticUrlPath].map(webOrigin).includes(origin);
}

const HOST = "[A-Za-z0-9.-]+";
const USER = "[\\w;:&=+$,-]+@";
const START = `(?:^https?:(?://)?(?:${USER})?${HOST}(?::\\d+)?|(?:www.|${USER})${HOST})`;
const REST = "(?:/[+~%/.\\w()-]*)?(?:\\?[+=&;%@.\\w()-]*)?(?:#\\w*)?";
const addressAtEnd = new RegExp(`${START}${REST}$`);

/** True for what reads like a web address, also without its scheme. */
export const isUrl = (text: string) => addressAtEnd.test(text);
