import { isSecretKey, withoutSecretPairs } from "@/common/secretKeys";
import { addressParts } from "../addressParts";

export const MAX_BODY_CHARS = 8192;
const MAX_TEXT_CHARS = 512;

const personalKey = /mobile|phone|idcard|identity|bankcard|cardno|realname|address|email/i;
const isLeftOut = (key: string) => isSecretKey(key) || /^analytics/i.test(key);

/** Returns a value as it may be recorded: without secrets, with personal data masked and long texts cut. */
export function sanitizeValue(value: unknown, parents: object[] = []): unknown {
  if (value == null || typeof value === "number" || typeof value === "boolean") return value;
  if (typeof value !== "object") return withoutSecretPairs(String(value).slice(0, MAX_TEXT_CHARS));
  if (parents.includes(value)) return "[Circular]";

  const path = [...parents, value];
  if (Array.isArray(value)) return value.map((item) => sanitizeValue(item, path));
  return Object.fromEntries(
    Object.entries(value)
      .filter(([key]) => !isLeftOut(key))
      .map(([key, field]) => [key, personalKey.test(key) ? masked(field) : sanitizeValue(field, path)]),
  );
}

function masked(value: unknown): string {
  const text = String(value ?? "");
  return text.length <= 4 ? "****" : `${text.slice(0, 2)}****${text.slice(-2)}`;
}

export interface Payload {
  json: string;
  /** Size of the whole JSON text in bytes, before it was truncated. */
  size: number;
  truncated: boolean;
}

export function serializePayload(value: unknown): Payload {
  const json = JSON.stringify(sanitizeValue(value ?? {}));
  const truncated = json.length > MAX_BODY_CHARS;
  return {
    json: truncated ? JSON.stringify({ _truncated: true, preview: json.slice(0, MAX_BODY_CHARS) }) : json,
    size: new TextEncoder().encode(json).length,
    truncated,
  };
}

/** A base address for `URL`, which needs one to parse relative addresses. It is never recorded. */
const ANY_BASE = "http://relative.invalid";

export function parseAddress(url: string): { host: string; path: string; query: Record<string, string> } {
  const host = /^[a-z][a-z\d+.-]*:\/\/([^/?#]*)/i.exec(url)?.[1] ?? "";
  try {
    const { pathname, searchParams } = new URL(url, ANY_BASE);
    return { host, path: pathname, query: Object.fromEntries(searchParams) };
  } catch {
    return { host, ...addressParts(url) };
  }
}
