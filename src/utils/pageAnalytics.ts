// Records page visits for the analytics: how long a page was shown, and which page the user opened next.
import type { NavigationType, RouterRecord } from "@/common/router";
import { getCurrentPages, navigation } from "@/kit";
import { addressParts } from "./addressParts";
import { analyticsId } from "./analyticsId";
import { type PageRequestContext, setPageRequestAnalyticsContextProvider } from "./pageRequestContext";
import {
  BACKGROUND,
  isUnknown,
  isWebContainer,
  LAUNCH_SOURCE,
  currentPageInfo,
  type PageInfo,
  pageInfo,
  querySource,
  type Source,
} from "./pageVisits/page";
import { APP_NAME, dropQueue, flushQueue, queueEvent, resumeQueue } from "./pageVisits/queue";
import {
  currentSession,
  endSession,
  enterBackground,
  isInBackground,
  leaveBackground,
} from "./pageVisits/session";

/** One visit to a page, from opening to closing it. */
interface Visit extends PageInfo {
  visitId: string;
  source: Source;
  /** When the page was last shown, in milliseconds; 0 while it is not on the screen. */
  activeStartAt: number;
}

interface PendingNavigation {
  type: NavigationType | "back";
  sourceVisit?: Visit;
  /** The visit to the page that opens. Not set when the user goes back. */
  targetVisit?: Visit;
}

let enabled = false;
/** Whether the kit's navigation functions are already wrapped, which must happen only once. */
let wrapped = false;
/** A navigation that has begun but whose page has not been shown yet. */
let pendingNavigation: PendingNavigation | undefined;
/** The visit of a page that was loaded without a prepared navigation and has not been shown yet. */
let pendingLoadVisit: Visit | undefined;
let visitStack: Visit[] = [];
let currentVisit: Visit | undefined;
/** Whether the web container shows a web page, which reports its visits itself. */
let bridgeActive = false;

setPageRequestAnalyticsContextProvider(getPageRequestAnalyticsContext);

export function setPageAnalyticsEnabled(value: unknown) {
  enabled = String(value ?? "").trim() === "1";
  if (enabled) wrapNavigation();
  else reset();
}

function reset() {
  dropQueue();
  endSession();
  pendingNavigation = undefined;
  pendingLoadVisit = undefined;
  visitStack = [];
  currentVisit = undefined;
  bridgeActive = false;
}

// Beginning, pauses and end of visits

/** Copies only the names. A visit that kept its whole source would keep all pages since the start in memory. */
function sourceOf({ visitId, pageKey, pageName, pagePath, pageUrl }: Source): Source {
  return { visitId, pageKey, pageName, pagePath, pageUrl };
}

function newVisit(page: PageInfo, source: Source = LAUNCH_SOURCE, visitId = analyticsId("visit")): Visit {
  return { ...page, visitId, source: sourceOf(source), activeStartAt: Date.now() };
}

const untrackedVisit = (page: PageInfo, visitId?: string) =>
  newVisit(page, querySource(page) ?? currentVisit, visitId);

const isVisitOf = (visit: Visit | undefined, page: PageInfo): visit is Visit =>
  visit?.pagePath === page.pagePath;

function pause(reason: string) {
  if (!currentVisit?.activeStartAt) return;
  const { activeStartAt, source, paramsJson } = currentVisit;
  currentVisit.activeStartAt = 0;
  queueEvent({
    eventType: "page_stay",
    page: currentVisit,
    from: source,
    target: currentVisit,
    paramsJson,
    stayDurationMs: Math.max(Date.now() - activeStartAt, 0),
    createdAt: activeStartAt,
    flushReason: reason,
  });
}

function resume(visit: Visit | undefined) {
  if (!visit || isInBackground()) return;
  visit.activeStartAt ||= Date.now();
  currentVisit = visit;
}

function recordJump(source: Source, target: Visit, reason = "forward") {
  const event = {
    page: source,
    from: source,
    target,
    targetVisitId: target.visitId,
    paramsJson: target.paramsJson,
  };
  queueEvent({ eventType: "page_jump", ...event, flushReason: reason }, true);
}

function enter(visit: Visit) {
  visitStack.push(visit);
  bridgeActive = false;
  resume(visit);
}

// Navigation: which page the user opens next

/** Records where the user goes. The router calls this before it opens a page. */
export function preparePageNavigation({
  navType = "navigateTo",
  to,
}: {
  navType?: NavigationType;
  to: RouterRecord;
  currentPath?: string;
}): Visit | undefined {
  return enabled ? prepareForward(navType, pageInfo(to.route?.path ?? "", to.query)) : undefined;
}

function prepareForward(type: NavigationType, target: PageInfo): Visit {
  const sourceVisit = currentVisit;
  pause("forward_leave");
  const targetVisit = newVisit(target, sourceVisit);
  pendingNavigation = { type, sourceVisit, targetVisit };
  return targetVisit;
}

function prepareBack() {
  pause("back_leave");
  pendingNavigation = { type: "back", sourceVisit: currentVisit };
}

/** Continues the visit to the page that is still open, because the navigation failed. */
export function clearPendingPageNavigation() {
  resume(pendingNavigation?.sourceVisit);
  pendingNavigation = undefined;
}

/** Wraps the kit's navigation functions, because pages also call them without the router. */
function wrapNavigation() {
  if (wrapped) return;
  wrapped = true;
  for (const type of ["navigateTo", "redirectTo", "reLaunch", "switchTab"] as const) {
    const open = navigation[type];
    navigation[type] = (call) => {
      const { path, query } = addressParts(call.url);
      if (enabled && !pendingNavigation) prepareForward(type, pageInfo(path, call.query ?? query));
      navigate(open, call);
    };
  }
  const back = navigation.navigateBack;
  navigation.navigateBack = (call = {}) => {
    if (enabled && !pendingNavigation) prepareBack();
    navigate(back, call);
  };
}

function navigate<Call extends { fail?(failure: { errMsg: string }): void }>(
  run: (call: Call) => void,
  call: Call,
) {
  const before = getCurrentPages().at(-1);
  run({
    ...call,
    fail(failure: { errMsg: string }) {
      clearPendingPageNavigation();
      call.fail?.(failure);
    },
  });
  // If the user chose the tab that is already open, no page will be shown, so the navigation has ended.
  if (getCurrentPages().at(-1) === before) clearPendingPageNavigation();
}

// Called when a page is loaded, shown, hidden or closed

export function onPageLoadForAnalytics() {
  if (!enabled) return;
  const page = currentPageInfo();
  if (isUnknown(page)) return;
  if (pendingNavigation?.targetVisit) Object.assign(pendingNavigation.targetVisit, page);
  else if (!isVisitOf(currentVisit, page)) pendingLoadVisit = untrackedVisit(page);
}

export function onPageShowForAnalytics() {
  if (!enabled || isInBackground()) return;
  const page = currentPageInfo();
  const prepared = pendingNavigation;
  pendingNavigation = undefined;
  if (prepared?.targetVisit) showAfterForward(prepared, prepared.targetVisit, page);
  else if (prepared) showAfterBack(page);
  else showUntracked(page);
}

function showAfterForward({ type, sourceVisit }: PendingNavigation, target: Visit, page: PageInfo) {
  if (isWebContainer(target)) {
    bridgeActive = true;
    currentVisit = sourceVisit;
    return;
  }
  Object.assign(target, page);
  if (type === "redirectTo") visitStack.pop();
  if (type === "reLaunch" || type === "switchTab") visitStack = [];
  recordJump(target.source, target);
  enter(target);
}

function showAfterBack(page: PageInfo) {
  if (isWebContainer(page)) {
    visitStack.pop();
    currentVisit = visitStack.at(-1);
    bridgeActive = true;
    return;
  }
  const place = visitStack.map(({ pagePath }) => pagePath).lastIndexOf(page.pagePath);
  if (place >= 0) visitStack.length = place + 1;
  const visit = visitStack.pop() ?? newVisit(page);
  enter(visit);
}

function showUntracked(page: PageInfo) {
  if (bridgeActive && isWebContainer(page)) return;
  if (isVisitOf(currentVisit, page)) {
    bridgeActive = false;
    resume(currentVisit);
  } else if (isVisitOf(pendingLoadVisit, page)) {
    const visit = pendingLoadVisit;
    pendingLoadVisit = undefined;
    if (currentVisit) recordJump(visit.source, visit, "untracked_forward");
    enter(visit);
  } else {
    const { analyticsVisitId, analyticsJumpRecorded } = page.query;
    const visit = untrackedVisit(page, analyticsVisitId ? String(analyticsVisitId) : undefined);
    // Do not record the jump twice: a web page that opened this page may have reported it.
    if (currentVisit && analyticsJumpRecorded !== "1") recordJump(currentVisit, visit, "untracked_forward");
    enter(visit);
  }
}

export function onPageHideForAnalytics(reason = "page_hide") {
  if (enabled && !isInBackground() && !pendingNavigation) pause(reason);
}

export function onPageUnloadForAnalytics() {
  if (!enabled || pendingNavigation) return;
  pause("page_unload");
  void flushQueue("page_unload");
}

// Called when the app moves to the background or returns

export function onAppHideForAnalytics() {
  if (!enabled || isInBackground()) return;
  pause("app_background");
  enterBackground();
  if (bridgeActive) {
    void flushQueue("app_background");
    return;
  }
  const page = currentVisit ?? LAUNCH_SOURCE;
  const event = { page, from: page, target: BACKGROUND, flushReason: "app_background" };
  queueEvent({ eventType: "app_background", ...event }, true);
}

export function onAppShowForAnalytics() {
  if (!enabled || !isInBackground()) return;
  leaveBackground();
  resumeQueue();
  if (!bridgeActive) resume(currentVisit);
}

export const flushPageAnalytics = (reason = "manual") => flushQueue(reason);

// For web pages and the request analytics: the current visit

/** Returns parameters that connect the visits of a web page with those of the app. */
export function getPageAnalyticsBridgeContext(): Record<string, string> {
  if (!enabled) return {};
  const { visitId, pageKey, pageName, pagePath } = currentVisit ?? LAUNCH_SOURCE;
  return {
    analyticsSessionId: currentSession().id,
    analyticsFromVisitId: visitId,
    analyticsFromPageKey: pageKey,
    analyticsFromPageName: pageName,
    analyticsFromPagePath: pagePath,
    analyticsHost: APP_NAME,
  };
}

/** Returns the page visit to which a request made now belongs. */
export function getPageRequestAnalyticsContext(): PageRequestContext | undefined {
  if (!enabled) return undefined;
  const page = currentPageInfo();
  let visit =
    pendingNavigation?.targetVisit ??
    [currentVisit, pendingLoadVisit].find((known) => isVisitOf(known, page));
  if (!visit && !isUnknown(page)) visit = pendingLoadVisit = untrackedVisit(page);
  if (!visit) return undefined;
  const { visitId, pageKey, pageName, pagePath, pageUrl } = visit;
  return { sessionId: currentSession().id, visitId, pageKey, pageName, pagePath, pageUrl };
}
