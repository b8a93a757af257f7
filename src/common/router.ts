import type { PointsData } from "@/apis/records/common";
import type { RouteEntry } from "@/config/routes.config";
import { navigation } from "@/kit";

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
