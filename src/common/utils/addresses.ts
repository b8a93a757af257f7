import { $mConfig } from "@/config/index.config";
import { decoded } from "@/utils/addressParts";
import { isPlainRecord } from "./records";

/** Returns parameters as "a=1&b=2". The values are not encoded, because the platform's web pages read them so. */
export function objParseParam(params?: unknown): string {
  if (!isPlainRecord(params)) return "";
  const given = Object.entries(params).filter(([, value]) => value != null);
  return given.map(([key, value]) => `${key}=${value}`).join("&");
}

/** Encodes only the characters of a free text that would break an otherwise unencoded address. */
export const escapeForUrl = (text: unknown) =>
  String(text ?? "").replace(/[%&#+\t\n\r]/g, (sign) => encodeURIComponent(sign));

/** Returns the parameters of an address without decoding them. */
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

/** Adds parameters to an address. With `merge` they replace those of the same name. */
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

/** Returns the name of a parameter as browsers read it: "%74oken" is "token" too. */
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

/** Returns the scheme and host of the platform's web pages. */
export function webFrontEnd(): string {
  return $mConfig.baseDevStaticUrl ? `${$mConfig.baseDevStaticUrl}:8089` : $mConfig.staticUrlPath;
}

/**
 * Returns the address of a page of the platform's web front end. `params.page` is its name; the others are its
 * parameters.
 */
export function getLinkToMh5(params?: Record<string, unknown>): string {
  return `${webFrontEnd()}/tvd/mh5/?${objParseParam(params)}`;
}

/** Returns the scheme and host of an http or https address, and undefined for a script, a file or any other text. */
export function webOrigin(address: string): string | undefined {
  try {
    const { protocol, origin } = new URL(address);
    return protocol === "https:" || protocol === "http:" ? origin : undefined;
  } catch {
    return undefined;
  }
}

export const isWebAddress = (address: string) => webOrigin(address) !== undefined;

/** Returns scheme and host of the platform's websites. */
export const platformWebsites = (): string[] => [
  ...new Set([webFrontEnd(), $mConfig.staticUrlPath].flatMap((address) => webOrigin(address) ?? [])),
];

/**
 * Whether an address is a page of the platform's own web front end. Only such a page gets the session token and may
 * use the store and the helpers, so a host that merely begins like the platform's must not count.
 */
export function isPlatformPage(address: string): boolean {
  const origin = webOrigin(address);
  return origin !== undefined && platformWebsites().includes(origin);
}

const HOST = "[A-Za-z0-9.-]+";
const USER = "[\\w;:&=+$,-]+@";
const START = `(?:^https?:(?://)?(?:${USER})?${HOST}(?::\\d+)?|(?:www.|${USER})${HOST})`;
const REST = "(?:/[+~%/.\\w()-]*)?(?:\\?[+=&;%@.\\w()-]*)?(?:#\\w*)?";
const addressAtEnd = new RegExp(`${START}${REST}$`);

/**
 * Whether a text is an http address, or ends in one without a scheme that contains "www." or, as in mail addresses,
 * "@".
 */
export const isUrl = (text: string) => addressAtEnd.test(text);
