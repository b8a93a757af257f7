import type { EntryItem, RedirectQuery, RedirectTarget } from "@/apis/records/common";
import { listOf, type ServerList } from "@/apis/serverList";
import type { RouteKey } from "@/config/routes.config";
import { getLinkToMh5 } from "./addresses";
import { useAICustomerService, useH5CustomerService } from "./customerService";
import { enterMiniProgram, joinLiveRoom } from "./miniProgram";
import { goOtherPage, webPageRequest } from "./navigation";
import { deepCopy, isEmpty } from "./records";

/** Servers and `handleBackendPathObj` use an empty text if there are no parameters. */
type WithEmptyQuery<Target> = Omit<Target, "query"> & { query?: RedirectQuery | "" };

/** Opens a target named by a server: a service, a link or a page. The first rule that matches decides. */
export function onClickBannerSkip(target: WithEmptyQuery<RedirectTarget>): void {
  const { link, pageName, jumpMethod, pointsData = {} } = target;
  const query = target.query || undefined;
  if (target.isCallService) return useH5CustomerService();
  if (target.isAIService) return void useAICustomerService();
  if (target.isExperienceMiniProgram) return void enterMiniProgram();
  if (link) return goOtherPage(webPageRequest(link, { query, jumpMethod, pointsData }));
  if (query?.pageType) {
    if (query.pageType === "liveroom") joinLiveRoom(query.roomId);
    return;
  }
  if (query?.isWebView === true || query?.isWebView === "true") {
    // Without an address the web container finds the page by the route in `content`.
    const content = { title: target.title || query.title, content: JSON.stringify(query) };
    return goOtherPage({ path: "webView", query: content, pointsData });
  }
  const path = (pageName || target.path) as RouteKey | undefined;
  if (path) {
    goOtherPage(deepCopy({ path, query: query ?? {}, type: target.type ?? "page", pointsData }));
  }
}

/** Opens the target of a push message or a link, which may also be a page of the web front end. */
export function openOutsideTarget(target: RedirectTarget): void {
  const { projectType, pageName, query } = target;
  if (projectType !== "mh5" || !pageName) return onClickBannerSkip(target);
  const link = getLinkToMh5({ page: pageName, ...query });
  onClickBannerSkip({ link, query: { title: query?.title || "" } });
}

/** Prepares an entry to be opened. Three badges mean a service instead of a page: they become flags, also in `item`. */
export function handleBackendPathObj(item: EntryItem): WithEmptyQuery<EntryItem> {
  if (item.cornerMark === "联系客服") Object.assign(item, { isCallService: 1, cornerMark: "" });
  if (item.cornerMark === "AI客服") Object.assign(item, { isAIService: 1, cornerMark: "" });
  if (item.cornerMark === "微信小程序") {
    Object.assign(item, { isExperienceMiniProgram: 1, cornerMark: "", name: "体验小程序" });
  }
  return { ...item, path: item.pageName || item.path, query: isEmpty(item.query) ? "" : item.query };
}

/** Returns the entries in a group of tools on the user tab, each ready to be opened. */
export const entriesOf = (group?: { children?: ServerList<EntryItem> }) =>
  // Copy each entry, because `handleBackendPathObj` changes it and it belongs to the store.
  listOf(group?.children).map((entry) => handleBackendPathObj({ ...entry }));
