import { getCurrentPages, navigation } from "@/kit";
import { clearPendingPageNavigation, preparePageNavigation } from "@/utils/pageAnalytics";
import type { NavigationType, PageQuery, RouterRecord } from "./router";
import { objParseUrlAndParam } from "./utils/addresses";
import { sendFrontendUserRouterClickPoint } from "./utils/clickPoint";

/** Performs each navigation of `$mRouter`: informs the analytics, sends the click point and opens the page. */
export function performNavigation(navType: NavigationType, to: RouterRecord): void {
  if (!to.route) {
    throw new Error(`路由钩子函数中没有找到to.route对象，路由信息:${JSON.stringify(to)}`);
  }
  preparePageNavigation({ navType, to, currentPath: getCurrentPages().at(-1)?.route ?? "" });
  sendFrontendUserRouterClickPoint(to);
  navigation[navType]({
    url: objParseUrlAndParam(to.route.path, to.query),
    // The page reads its parameters from here, because those in `url` are not encoded.
    query: pageQuery(to.query),
    success: to.success,
    fail: (failure) => {
      clearPendingPageNavigation();
      to.fail?.(failure);
    },
  });
}

function pageQuery(query: PageQuery = {}): Record<string, string> {
  const given = Object.entries(query).filter(([, value]) => value != null);
  return Object.fromEntries(given.map(([key, value]) => [key, String(value)]));
}
