import type { ComponentPublicInstance } from "vue";
import { $apis } from "@/apis";
import { isReportedFailure } from "@/apis/reportedFailure";
import { getCurrentPages } from "@/kit";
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

/** Handles every error that a page or component did not catch itself. */
export function errorHandler(error: unknown, component: ComponentPublicInstance | null, info?: string) {
  if (isReportedFailure(error)) return;
  try {
    console.error(error instanceof Error ? error : toReportJson(error), component?.$options.__name, info);
    const { message, stack } = (error ?? {}) as Partial<Error>;
    const path = reportedPagePath();
    if (!message || !component || !path) return;
    if (String(message) === "undefined" && path.includes(WALLET_PAGE)) return;
    const { platformType } = $store.state;
    sendToErrorLog({ path, platformType, errorMsg: message, errorStack: stack });
  } catch {
    // Reporting an error must not cause another.
  }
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
