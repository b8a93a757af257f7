import type { PointsData } from "@/apis/records/common";
import { $mRouter, isJumpMethod, type JumpMethod, type PageQuery, type RouterRecord } from "@/common/router";
import { findRoute, retiredKeys, webPageOfKey, type RouteKey } from "@/config/routes.config";
import { getCurrentPages, webViewHost } from "@/kit";
import { $store } from "@/store";
import { getLinkToMh5, objParseUrlAndParam } from "./addresses";
import { toast } from "./messages";
import { deepCopy } from "./records";

/** A request to open a page by its key. */
export interface NavRequest {
  path: RouteKey;
  query?: PageQuery;
  /** "tabbar" for a tab page; ignored if `jumpMethod` is set. */
  type?: string;
  jumpMethod?: JumpMethod;
  pointsData?: PointsData;
}

const DOUBLE_TAP_MS = 500;
let isBlocked = false;
const waiting: (() => void)[] = [];

/** Opens a page. Further calls within half a second, from anywhere in the app, are ignored as double taps. */
export function goOtherPage(request: NavRequest): void {
  if (isBlocked) return;
  isBlocked = true;
  // Start the timer first: `handleOtherPage` may throw.
  setTimeout(unblock, DOUBLE_TAP_MS);
  handleOtherPage(request);
}

function unblock() {
  isBlocked = false;
  while (!isBlocked && waiting.length) waiting.shift()?.();
}

/** Runs `open` once `goOtherPage` accepts calls again. For pages that open without a tap, such as from a notice. */
export function whenPageMayOpen(open: () => void): void {
  if (isBlocked) waiting.push(open);
  else open();
}

/** Opens a page like `goOtherPage`, but also right after another call. */
export function handleOtherPage({ path, query, type, jumpMethod, pointsData = {} }: NavRequest): void {
  if (retiredKeys.has(path)) return;
  if (Object.hasOwn(webPageOfKey, path)) {
    const address = getLinkToMh5({ page: webPageOfKey[path], ...query });
    return handleOtherPage(webPageRequest(address, { query, jumpMethod, pointsData }));
  }
  // The old page can only withdraw a single bill, so open the new one if no bill is given.
  const key = path === "withdraw" && !query?.billId ? "newWithdraw" : path;
  const record = deepCopy<RouterRecord>({ route: findRoute(key), query, jumpMethod, pointsData });
  if (limitUserVisitPage(record) || middlewareHandlePage(record)) return;
  if (isJumpMethod(jumpMethod)) $mRouter[jumpMethod](record);
  else if (type === "tabbar") $mRouter.switchTab(record);
  else $mRouter.push(record);
}

/** Goes back to the page below. If there is none, leaves the app's web container or opens the home tab. */
export function goBackOrHome(): void {
  if (getCurrentPages().length > 1) $mRouter.back();
  else if (webViewHost.isThere()) webViewHost.goBack();
  else goOtherPage({ path: "home", jumpMethod: "reLaunch" });
}

/** Returns a request to open an address in the web container. `query` contains its title and display settings. */
export function webPageRequest(
  address: string,
  { query, jumpMethod, pointsData = {} }: Pick<NavRequest, "query" | "jumpMethod" | "pointsData">,
): NavRequest {
  return {
    path: "webView",
    query: {
      src: encodeURIComponent(address),
      title: query?.title,
      content: query && JSON.stringify(query),
    },
    pointsData,
    jumpMethod,
  };
}

/** Whether the engineer is on the platform's blacklist. */
export function isOfflineUser(): unknown {
  return $store.state.appCommonConfig.userInfo?.isOffline;
}

/** Returns whether a blacklisted engineer may not open the page, and then shows a message. */
export function limitUserVisitPage({ route, query }: RouterRecord): boolean {
  if (!isOfflineUser() || !route) return false;
  const address = String(query?.src ?? "");
  const banned =
    /inviteEntrance|task/.test(route.path) ||
    (route.path.includes("webView") && /orderPackageIndex|pointStoreIndex/.test(address));
  if (banned) toast("您账号已被拉黑，无法访问此页面");
  return banned;
}

/** Opens the web version of a page if the servers have replaced the page by it. Returns whether they have. */
export function middlewareHandlePage({ route, query, jumpMethod, pointsData }: RouterRecord): boolean {
  const pageFile = route?.path.split("/").at(-1) ?? "";
  const pages = $store.getters.getNewH5PageMap;
  const entry = Object.hasOwn(pages, pageFile) ? pages[pageFile] : undefined;
  if (!entry?.isOpen) return false;
  if (!entry.isPermanentChange && !$store.state.useNewVersionPageFlag) return false;
  const merged = { ...query, ...entry.query };
  const address = entry.link || getLinkToMh5({ page: entry.mh5Page, ...merged });
  // If the page is opened without parameters, leave out the servers' display settings in `entry.query` too.
  handleOtherPage(webPageRequest(address, { query: query && merged, jumpMethod, pointsData }));
  return true;
}

/** Returns the address of the current page with its parameters. */
export function getCurrentUrl(): string {
  const page = getCurrentPages().at(-1);
  return page ? objParseUrlAndParam(`/${page.route}`, page.options) : "";
}

/** Returns the parameters of the current page. */
export function getCurOptions(): Record<string, string> {
  return getCurrentPages().at(-1)?.options ?? {};
}
