import type { ComponentPublicInstance } from "vue";
import { $apis } from "@/apis";
import { isReportedFailure } from "@/apis/reportedFailure";
import { getCurrentPages, isProgramError } from "@/kit";
import { $store } from "@/store";
import { isSecretKey, toReportJson } from "./secretKeys";
import { objParseUrlAndParam } from "./utils/addresses";

const WALLET_PAGE = "pages/account/accountIndex";

/** The page on top with its parameters, secret ones left out; undefined while no page is open. */
function reportedPagePath(): string | undefined {
  const page = getCurrentPages().at(-1);
  if (!page) return undefined;
  const pairs = Object.entries(page.options).filter(([key]) => !isSecretKey(key));
  return objParseUrlAndParam(`/${page.route}`, Object.fromEntries(pairs));
}

function sendToErrorLog(report: Record<string, unknown>) {
  $apis.staticError({ msg: toReportJson(report) }).catch(() => {});
}

/** An error can come here more than once: from whoever caught it, and by the promise that it has rejected. */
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

/** Handles every error that a page or component did not catch itself. */
export function errorHandler(error: unknown, component: ComponentPublicInstance | null, info?: string) {
  if (isReportedFailure(error)) return;
  try {
    console.error(error instanceof Error ? error : toReportJson(error), component?.$options.__name, info);
    if (component) logError(error);
  } catch {
    // Reporting an error must not cause another.
  }
}

/** Hears of the errors that arise outside of components, or that somebody has caught and reported. */
export function logProgramErrors() {
  const log = (error: unknown) => {
    if (isProgramError(error)) logError(error);
  };
  window.addEventListener("error", ({ error }) => log(error));
  window.addEventListener("unhandledrejection", (event) => {
    // The pipeline has already reported it; a caller that adds nothing need not catch.
    if (isReportedFailure(event.reason)) event.preventDefault();
    else log(event.reason);
  });
}

/** Reports what went wrong; never throws and never waits. */
export function sendError(pointInfo: object = {}) {
  try {
    const path = reportedPagePath();
    if (path) sendToErrorLog({ client: $store.state.platformType, path, pointInfo });
  } catch {
    // As above.
  }
}
