import type { PointsData } from "@/apis/records/common";
import { $mRouter, isJumpMethod, type JumpMethod, type PageQuery, type RouterRecord } from "@/common/router";
import { findRoute, retiredKeys, webPageOfKey, type RouteKey } from "@/config/routes.config";
import { getCurrentPages, webViewHost } from "@/kit";
import { $store } from "@/store";
import { getLinkToMh5, objParseUrlAndParam } from "./addresses";
import { toast } from "./messages";
import { deepCopy } from "./records";

/** Opens a page by its key. */
export interface NavRequest {
  path: RouteKey;
  query?: PageQuery;
  /** "tabbar" for a tab page; `jumpMethod` goes before it. */
  type?: string;
  jumpMethod?: JumpMethod;
  pointsData?: PointsData;
}

const WINDOW = 500;
let windowOpen = false;
const waiting: (() => void)[] = [];

/** Opens a page; a further call within half a second, from anywhere in the app, is dropped. */
export function goOtherPage(request: NavRequest): void {
  if (windowOpen) return;
  windowOpen = true;
  // Set before the navigation, so one that throws closes its window too.
  setTimeout(closeWindow, WINDOW);
  handleOtherPage(request);
}

function closeWindow() {
  windowOpen = false;
  while (!windowOpen && waiting.length) waiting.shift()?.();
}

/** For what opens a page without a tap, such as a notice: it waits where `goOtherPage` would take it for a double tap. */
export function whenPageMayOpen(open: () => void): void {
  if (windowOpen) waiting.push(open);
  else open();
}

/** `goOtherPage` without its window. */
export function handleOtherPage({ path, query, type, jumpMethod, pointsData = {} }: NavRequest): void {
  if (retiredKeys.has(path)) return;
  if (Object.hasOwn(webPageOfKey, path)) {
    const address = getLinkToMh5({ page: webPageOfKey[path], ...query });
    return handleOtherPage(webPageRequest(address, { query, jumpMethod, pointsData }));
  }
  // Only a single bill is still withdrawn on the old page.
  const key = path === "withdraw" && !query?.billId ? "newWithdraw" : path;
  const record = deepCopy<RouterRecord>({ route: findRoute(key), query, jumpMethod, pointsData });
  if (limitUserVisitPage(record) || middlewareHandlePage(record)) return;
  if (isJumpMethod(jumpMethod)) $mRouter[jumpMethod](record);
  else if (type === "tabbar") $mRouter.switchTab(record);
  else $mRouter.push(record);
}

/** To the page below; without one, out of the app's web container or to home. */
export function goBackOrHome(): void {
  if (getCurrentPages().length > 1) $mRouter.back();
  else if (webViewHost.isThere()) webViewHost.goBack();
  else goOtherPage({ path: "home", jumpMethod: "reLaunch" });
}

/** An address in the web container; `query` gives its title and display settings. */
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

/** The engineer is on the platform's blacklist. */
export function isOfflineUser(): unknown {
  return $store.state.appCommonConfig.userInfo?.isOffline;
}

/** True, with a word to the engineer, when a blacklisted one may not open the page. */
export function limitUserVisitPage({ route, query }: RouterRecord): boolean {
  if (!isOfflineUser() || !route) return false;
  const address = String(query?.src ?? "");
  const banned =
    /inviteEntrance|task/.test(route.path) ||
    (route.path.includes("webView") && /orderPackageIndex|pointStoreIndex/.test(address));
  if (banned) toast("您账号已被拉黑，无法访问此页面");
  return banned;
}

/** True when the servers replaced the page by its web version, which then opens instead. */
export function middlewareHandlePage({ route, query, jumpMethod, pointsData }: RouterRecord): boolean {
  const pageFile = route?.path.split("/").at(-1) ?? "";
  const pages = $store.getters.getNewH5PageMap;
  const entry = Object.hasOwn(pages, pageFile) ? pages[pageFile] : undefined;
  if (!entry?.isOpen) return false;
  if (!entry.isPermanentChange && !$store.state.useNewVersionPageFlag) return false;
  const merged = { ...query, ...entry.query };
  const address = entry.link || getLinkToMh5({ page: entry.mh5Page, ...merged });
  // A page opened without parameters gets no display settings either.
  handleOtherPage(webPageRequest(address, { query: query && merged, jumpMethod, pointsData }));
  return true;
}

/** Address of the page on top, parameters included. */
export function getCurrentUrl(): string {
  const page = getCurrentPages().at(-1);
  return page ? objParseUrlAndParam(`/${page.route}`, page.options) : "";
}

/** Parameters of the page on top. */
export function getCurOptions(): Record<string, string> {
  return getCurrentPages().at(-1)?.options ?? {};
}
