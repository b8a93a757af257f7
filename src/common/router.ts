import type { PointsData } from "@/apis/records/common";
import type { RouteEntry } from "@/config/routes.config";
import { navigation } from "@/kit";

/** Names of the kit's functions that open a page. */
export type NavigationType = Exclude<keyof typeof navigation, "navigateBack">;

/** Parameters of a page, which receives each value as text. */
export type PageQuery = Record<string, unknown>;

const jumpMethods = ["push", "redirectTo", "reLaunch", "switchTab"] as const;

/** Names of the methods of `$mRouter` that open a page. */
export type JumpMethod = (typeof jumpMethods)[number];

/** Whether a name, which may come from the servers, is a method of `$mRouter` that opens a page. */
export const isJumpMethod = (name?: string): name is JumpMethod =>
  jumpMethods.some((method) => method === name);

/** A navigation: a page of the route table and how to open it. */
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

/** Opens pages. Each call goes through the hook set with `beforeEach`, which performs the navigation. */
export const $mRouter = {
  push: (to: RouterRecord) => hook("navigateTo", to),
  redirectTo: (to: RouterRecord) => hook("redirectTo", to),
  reLaunch: (to: RouterRecord) => hook("reLaunch", to),
  switchTab: (to: RouterRecord) => hook("switchTab", to),
  back: (pages = 1) => navigation.navigateBack({ delta: pages }),
  beforeEach: (navigationHook: NavigationHook) => void (hook = navigationHook),
};
