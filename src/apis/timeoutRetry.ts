import { $store } from "@/store";
import type { RequestConfig } from "./endpoint";
import { listOf, type ServerList } from "./serverList";
import type { ServerRecord } from "./types";

export const TIMEOUT_RETRY_MODE_OFF = 0;
/** Only for paths in `apis`: requests go to the main host, then to the backup host. */
export const TIMEOUT_RETRY_MODE_ON = 1;
/** Only for paths in `apis`: requests go to the backup host first, then to the main host. */
export const TIMEOUT_RETRY_MODE_FORCE = 2;
/**
 * All requests go to the main host, then to the backup host, but only if the main host's name was not found. Only the
 * Android app learns this: browsers and iPhones only report that a request failed, so there it is not repeated.
 */
export const TIMEOUT_RETRY_MODE_ALL_API = 3;
/** All requests go to the backup host first, then to the main host. */
export const TIMEOUT_RETRY_MODE_FORCE_REPLACE = 4;

export interface TimeoutRetryConfig {
  mode: number;
  /** Address of the backup host. */
  apiUrl2: string;
  apis: string[];
  networkErrorKeywords: string[];
  dnsErrorKeywords: string[];
}

export interface RetryPlan {
  firstUrl: string;
  fallbackUrl: string;
  retryableKeywords: string[];
  /** True: a failure is only retried if its text contains one of the keywords. */
  keywordOnly: boolean;
  mode: number;
}

/** Origin of the host that has answered last. */
let answeringHost = "";

/** Remembers which host works. Call it with the address of each answered request that has two hosts. */
export const noteAnswer = (url: string) => void (answeringHost = new URL(url).origin);

const isHttpUrl = (url: string) => /^https?:\/\//i.test(url);
const withoutTrailingSlashes = (url: string) => url.replace(/\/+$/, "");

function toList(raw: unknown): string[] {
  const items = typeof raw === "string" ? raw.split(/[,;\r\n]+/) : listOf(raw as ServerList<unknown>);
  return items.map((item) => String(item).trim()).filter(Boolean);
}

/** Returns the server's retry settings with all fields. Unusable values switch the retry off. */
export function normalizeTimeoutRetryConfig(raw: unknown): TimeoutRetryConfig {
  const sent = (typeof raw === "object" && raw ? raw : {}) as ServerRecord;
  const mode = String(sent.mode ?? "").trim();
  const backup = withoutTrailingSlashes(String(sent.apiUrl2 ?? "").trim());
  return {
    mode: /^[1-4]$/.test(mode) ? Number(mode) : TIMEOUT_RETRY_MODE_OFF,
    apiUrl2: isHttpUrl(backup) ? backup : "",
    apis: toList(sent.apis),
    networkErrorKeywords: toList(sent.networkErrorKeywords),
    dnsErrorKeywords: toList(sent.dnsErrorKeywords),
  };
}

/** Returns the address without scheme and host; one without a scheme stays as it is. */
export function stripUrlDomain(url: string): string {
  return url.replace(/^[a-z][a-z\d+.-]*:\/\/[^/]*/i, "") || "/";
}

export function normalizeApiPath(url: string): string {
  const [path = ""] = stripUrlDomain(url).split(/[#?]/);
  return path.replace(/^\/+|\/+$/g, "").toLowerCase();
}

export function isUnderApiUrl(url: string, apiUrl: string): boolean {
  const base = withoutTrailingSlashes(apiUrl);
  return base !== "" && (url === base || url.startsWith(`${base}/`));
}

/** Returns whether the path of a request ends with an entry of `apis`. Entries match whole parts of the path only. */
export function isRetryApiMatched(url: string, apis: string[]): boolean {
  const path = normalizeApiPath(url);
  return apis.map(normalizeApiPath).some((item) => item !== "" && `/${path}`.endsWith(`/${item}`));
}

/** Returns whether the request fetches the control configuration, and so must neither wait for it nor depend on it. */
export function isControlConfigApi(url: string): boolean {
  return /appnewsomecontrolconfig|getadminaccountconfig/.test(normalizeApiPath(url));
}

/** Returns where a request is sent first and where it is retried; undefined if it is never retried. */
export function resolveTimeoutRetryPlan(
  url: string,
  primaryApiUrl: string,
  { movesMoney = false }: RequestConfig = {},
): RetryPlan | undefined {
  const rule = normalizeTimeoutRetryConfig($store.state.someControlConfigByGo.timeoutRetry);
  const { mode } = rule;
  if (!rule.apiUrl2 || mode === TIMEOUT_RETRY_MODE_OFF) return undefined;
  if (!isHttpUrl(url) || !isUnderApiUrl(url, primaryApiUrl)) return undefined;
  if (!normalizeApiPath(url) || isControlConfigApi(url)) return undefined;

  const listedOnly = mode === TIMEOUT_RETRY_MODE_ON || mode === TIMEOUT_RETRY_MODE_FORCE;
  if (listedOnly && !isRetryApiMatched(url, rule.apis)) return undefined;

  const backupUrl = rule.apiUrl2 + stripUrlDomain(url);
  if (backupUrl === url) return undefined;

  const backupFirst = mode === TIMEOUT_RETRY_MODE_FORCE || mode === TIMEOUT_RETRY_MODE_FORCE_REPLACE;
  const keywordOnly = mode === TIMEOUT_RETRY_MODE_ALL_API || movesMoney;
  const urls: [string, string] = backupFirst ? [backupUrl, url] : [url, backupUrl];
  // Begin with the host that has answered last, because the other one may be down, and a payment is only repeated if its
  // first host was not found.
  if (movesMoney && urls[1].startsWith(`${answeringHost}/`)) urls.reverse();
  return {
    firstUrl: urls[0],
    fallbackUrl: urls[1],
    retryableKeywords: keywordOnly ? rule.dnsErrorKeywords : rule.networkErrorKeywords,
    keywordOnly,
    mode,
  };
}

export function isNetworkErrorMsg(errMsg: string, keywords: string[]): boolean {
  const text = errMsg.toLowerCase();
  return keywords.map((word) => word.trim().toLowerCase()).some((word) => word !== "" && text.includes(word));
}

/**
 * Returns whether to send a failed request again. It must have got no answer, and its failure text must contain one of
 * the keywords. Unless `keywordOnly` is set, any other text will do too, except for a cancelled request or an invalid
 * address.
 */
export function isRetryableRequestFail(
  error: { errMsg: string; statusCode: number } | undefined,
  keywords: string[] = [],
  keywordOnly = false,
): boolean {
  if (!error || error.statusCode > 0) return false;
  const errMsg = error.errMsg.trim();
  if (isNetworkErrorMsg(errMsg, keywords)) return true;
  if (keywordOnly) return false;
  const cancelled = /^request:fail[:\s]*abort\b(?!.*timeout)/is.test(errMsg);
  const unusableAddress = /invalid\s*(url|domain)|url\s+not\s+in\s+domain\s+list/i.test(errMsg);
  return !cancelled && !unusableAddress;
}
