import type { ComponentPublicInstance } from "vue";
import { $apis } from "@/apis";
import { isReportedFailure, claimUnshown } from "@/apis/reportedFailure";
import type { ApiResponse } from "@/apis/types";
import { CODE_LOST, getCurrentPages, isProgramError, messageOf } from "@/kit";
import { $store } from "@/store";
import { isSecretKey, toReportJson } from "./secretKeys";
import { objParseUrlAndParam } from "./utils/addresses";
import { toast } from "./utils/messages";

const WALLET_PAGE = "pages/account/accountIndex";

/** Returns the current page with its parameters, except secret ones; undefined while no page is open. */
function reportedPagePath(): string | undefined {
  const page = getCurrentPages().at(-1);
  if (!page) return undefined;
  const pairs = Object.entries(page.options).filter(([key]) => !isSecretKey(key));
  return objParseUrlAndParam(`/${page.route}`, Object.fromEntries(pairs));
}

function sendToErrorLog(report: Record<string, unknown>) {
  $apis.staticError({ msg: toReportJson(report) }).catch(() => {});
}

/**
 * Errors already logged. The same error can arrive twice: from the code that caught it, and from a rejected promise.
 */
const logged = new WeakSet<object>();

function logError(error: unknown) {
  const { message, stack } = (error ?? {}) as Partial<Error>;
  const path = reportedPagePath();
  if (!message || !path) return;
  if (String(message) === "undefined" && path.includes(WALLET_PAGE)) return;
  if (typeof error === "object" && error) {
    if (logged.has(error)) return;
    logged.add(error);
  }
  sendToErrorLog({ path, platformType: $store.state.platformType, errorMsg: message, errorStack: stack });
}

/**
 * Shows the refusal of a request that no caller has caught. Returns false for other errors, which have to be logged.
 */
function showUncaught(failure: unknown): boolean {
  if (messageOf(failure) === CODE_LOST) return true;
  const { msg } = (failure ?? {}) as Partial<ApiResponse>;
  if (claimUnshown(failure) && msg) toast(msg);
  return isReportedFailure(failure);
}

/** Handles every error that a page or component did not catch itself. */
export function errorHandler(error: unknown, component: ComponentPublicInstance | null, info?: string) {
  if (showUncaught(error)) return;
  try {
    console.error(error instanceof Error ? error : toReportJson(error), component?.$options.__name, info);
    if (component) logError(error);
  } catch {
    // Ignore failures of the report itself: they must not cause further reports.
  }
}

/** Logs errors that arise outside of components, and those that other code has caught and reported. */
export function logProgramErrors() {
  const log = (error: unknown) => {
    if (isProgramError(error)) logError(error);
  };
  window.addEventListener("error", ({ error }) => log(error));
  window.addEventListener("unhandledrejection", (event) => {
    if (showUncaught(event.reason)) event.preventDefault();
    else log(event.reason);
  });
}

/** Sends information about a problem to the error log; never throws and never waits. */
export function sendError(pointInfo: object = {}) {
  try {
    const path = reportedPagePath();
    if (path) sendToErrorLog({ client: $store.state.platformType, path, pointInfo });
  } catch {
    // Ignore failures of the report itself: they must not cause further reports.
  }
}
