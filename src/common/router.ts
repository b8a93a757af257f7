import type { PointsData } from "@/apis/records/common";
import type { RouteEntry } from "@/config/routes.config";
import { getCurrentPages, navigation } from "@/kit";
import { clearPendingPageNavigation, preparePageNavigation } from "@/utils/pageAnalytics";
import { objParseUrlAndParam } from "./utils/addresses";
import { sendFrontendUserRouterClickPoint } from "./utils/clickPoint";

/** The kit's forward navigation calls. */
export type NavigationType = Exclude<keyof typeof navigation, "navigateBack">;

/** Plain values; a page gets each of them as text. */
export type PageQuery = Record<string, unknown>;

const jumpMethods = ["push", "redirectTo", "reLaunch", "switchTab"] as const;

/** The router's operations that open a page. */
export type JumpMethod = (typeof jumpMethods)[number];

/** Servers send the name of an operation too. */
export const isJumpMethod = (name?: string): name is JumpMethod =>
  jumpMethods.some((method) => method === name);

/** What is handed to the router: a page of the route table and how to open it. */
export interface RouterRecord {
  route?: RouteEntry;
  query?: PageQuery;
  jumpMethod?: JumpMethod;
  pointsData?: PointsData;
  success?: () => void;
  fail?: (failure: { errMsg: string }) => void;
}

type NavigationHook = (navType: NavigationType, to: RouterRecord) => void;

let hook: NavigationHook = (navType) => {
  throw new Error(`${navType} was called before the app registered its navigation hook`);
};

/** Every forward navigation goes through the one hook, which performs it. */
export const $mRouter = {
  push: (to: RouterRecord) => hook("navigateTo", to),
  redirectTo: (to: RouterRecord) => hook("redirectTo", to),
  reLaunch: (to: RouterRecord) => hook("reLaunch", to),
  switchTab: (to: RouterRecord) => hook("switchTab", to),
  back: (pages = 1) => navigation.navigateBack({ delta: pages }),
  beforeEach: (navigationHook: NavigationHook) => void (hook = navigationHook),
};

/** The app's navigation hook: tells the analytics, sends the click point and opens the page. */
export function performNavigation(navType: NavigationType, to: RouterRecord): void {
  if (!to.route) {
    throw new Error(`路由钩子函数中没有找到to.route对象，路由信息:${JSON.stringify(to)}`);
  }
  preparePageNavigation({ navType, to, currentPath: getCurrentPages().at(-1)?.route ?? "" });
  sendFrontendUserRouterClickPoint(to);
  navigation[navType]({
    url: objParseUrlAndParam(to.route.path, to.query),
    // The address text is not encoded, so the page gets its values from here.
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
