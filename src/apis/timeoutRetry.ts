import { $store } from "@/store";
import {
  balanceDeposit,
  balanceWithdraw,
  buyPartsByBalanceApi,
  buyVipCardWithBalanceApi,
  exchangeGoodApi,
  lotteryGoodApi,
  withdrawActivityIncomeApi,
  withdrawShareToBalanceApi,
} from "./catalogue";
import { listOf, type ServerList } from "./serverList";
import type { ServerRecord } from "./types";

export const TIMEOUT_RETRY_MODE_OFF = 0;
/** Listed paths: main host, then backup address. */
export const TIMEOUT_RETRY_MODE_ON = 1;
/** Listed paths: backup address first. */
export const TIMEOUT_RETRY_MODE_FORCE = 2;
/** Every path: main host, then backup address, and only when the host's name was not found. */
export const TIMEOUT_RETRY_MODE_ALL_API = 3;
/** Every path: backup address first. */
export const TIMEOUT_RETRY_MODE_FORCE_REPLACE = 4;

export interface TimeoutRetryConfig {
  mode: number;
  /** The backup address. */
  apiUrl2: string;
  apis: string[];
  networkErrorKeywords: string[];
  dnsErrorKeywords: string[];
}

export interface RetryPlan {
  firstUrl: string;
  fallbackUrl: string;
  retryableKeywords: string[];
  /** Only a keyword makes a failure retryable. */
  keywordOnly: boolean;
  mode: number;
}

/**
 * Each call moves money. After a time-out the first one may have arrived, so the page asks what became of it; only a
 * request whose host was not found is sent again automatically.
 */
const PAYMENTS = [
  balanceDeposit,
  balanceWithdraw,
  buyPartsByBalanceApi,
  buyVipCardWithBalanceApi,
  exchangeGoodApi,
  lotteryGoodApi,
  withdrawActivityIncomeApi,
  withdrawShareToBalanceApi,
].map(({ path }) => path);

const isHttpUrl = (url: string) => /^https?:\/\//i.test(url);
const withoutTrailingSlashes = (url: string) => url.replace(/\/+$/, "");

function toList(raw: unknown): string[] {
  const items = typeof raw === "string" ? raw.split(/[,;\r\n]+/) : listOf(raw as ServerList<unknown>);
  return items.map((item) => String(item).trim()).filter(Boolean);
}

/** The server's retry rule with every field in its place; anything unusable switches the retry off. */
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

/** What follows the host; an address without a scheme stays as it is. */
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

/** A listed suffix counts only for whole parts of the path. */
export function isRetryApiMatched(url: string, apis: string[]): boolean {
  const path = normalizeApiPath(url);
  return apis.map(normalizeApiPath).some((item) => item !== "" && `/${path}`.endsWith(`/${item}`));
}

/** The requests that fetch the control configuration must not wait for it nor depend on it. */
export function isControlConfigApi(url: string): boolean {
  return /appnewsomecontrolconfig|getadminaccountconfig/.test(normalizeApiPath(url));
}

/** Where a request goes first and where it is sent again; undefined when it is sent only once. */
export function resolveTimeoutRetryPlan(url: string, primaryApiUrl: string): RetryPlan | undefined {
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
  const keywordOnly = mode === TIMEOUT_RETRY_MODE_ALL_API || isRetryApiMatched(url, PAYMENTS);
  return {
    firstUrl: backupFirst ? backupUrl : url,
    fallbackUrl: backupFirst ? url : backupUrl,
    retryableKeywords: keywordOnly ? rule.dnsErrorKeywords : rule.networkErrorKeywords,
    keywordOnly,
    mode,
  };
}

export function isNetworkErrorMsg(errMsg: string, keywords: string[]): boolean {
  const text = errMsg.toLowerCase();
  return keywords.map((word) => word.trim().toLowerCase()).some((word) => word !== "" && text.includes(word));
}

/** True when the request most likely never reached the server: sending it again does nothing twice. */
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
