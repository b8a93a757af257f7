/*
 * Drives the page hooks through a fake page stack and checks the events that reach the mocked
 * collector call. Navigation calls pass through the wrappers that enabling the analytics installs,
 * then through the fake, which runs the hide, load and show hooks synchronously. Queued events are
 * sent only as fake time and promises advance, so the tests move the clock before they read them.
 * The module keeps its state between tests, so each one starts from a fresh visit to the home
 * page.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { RouterRecord } from "@/common/router";
import { navigation } from "@/kit";
import {
  getPageAnalyticsBridgeContext,
  onAppHideForAnalytics,
  onAppShowForAnalytics,
  onPageHideForAnalytics,
  onPageLoadForAnalytics,
  onPageShowForAnalytics,
  onPageUnloadForAnalytics,
  preparePageNavigation,
  setPageAnalyticsEnabled,
} from "./pageAnalytics";

type Call = { url?: string; fail?(failure: { errMsg: string }): void };

/**
 * Hoisted because the mock factories run before the imports and would otherwise reach this object
 * too early.
 */
const fake = vi.hoisted(() => ({
  pages: [] as { route: string; options: Record<string, string> }[],
  send: vi.fn(),
  state: { token: "s3cret", platformType: "app" },
}));

/** A minimal page stack, which runs the hooks like the kit does. */
vi.mock("@/kit", () => {
  const open = ({ url = "", fail }: Call) => {
    // Fails before a hook runs and leaves the stack as it was, so only the wrapper's `fail`
    // handler can continue the old visit.
    if (url.includes("missing")) return fail?.({ errMsg: "not found" });
    const [route = "", search = ""] = url.slice(1).split("?");
    // The old page is hidden while it is still on top; the new one is pushed before its load and
    // show hooks, which look up the current page.
    onPageHideForAnalytics();
    fake.pages.push({ route, options: Object.fromEntries(new URLSearchParams(search)) });
    onPageLoadForAnalytics();
    onPageShowForAnalytics();
  };
  const navigateBack = () => {
    onPageHideForAnalytics();
    onPageUnloadForAnalytics();
    fake.pages.pop();
    onPageShowForAnalytics();
  };
  // `switchTab` changes nothing, which is what happens when the user picks the tab that is already
  // open.
  const members = { navigateTo: open, redirectTo: open, reLaunch: open, switchTab: () => {}, navigateBack };
  return { navigation: members, getCurrentPages: () => fake.pages };
});
vi.mock("@/store", () => ({ $store: { state: fake.state } }));
vi.mock("@/apis", () => ({ $apis: { pageAnalyticsBatchForAppnewApi: fake.send } }));

/**
 * Joins the batches in sending order. A batch that was sent twice appears twice.
 */
const sent = () => fake.send.mock.calls.flatMap(([{ events }]) => JSON.parse(events));
const summary = () =>
  sent().map((event) => `${event.eventType} ${event.pageKey}>${event.targetPageKey} ${event.flushReason}`);

// Turning the analytics off first clears the visits of the previous test. The show hook then opens
// the home visit at time 0, without a jump because there is no earlier visit.
beforeEach(async () => {
  vi.useFakeTimers({ now: 1_700_000_000_000 });
  setPageAnalyticsEnabled("0");
  fake.send.mockReset().mockResolvedValue({});
  fake.pages = [{ route: "pages/tabBar/home/home", options: {} }];
  setPageAnalyticsEnabled("1");
  onPageShowForAnalytics();
});

test("records two stays and one jump for a visit to a page and back", async () => {
  vi.advanceTimersByTime(500);
  navigation.navigateTo({ url: "/pages/order/orderDetail?orderNo=1&token=s3cret" });
  vi.advanceTimersByTime(700);
  navigation.navigateBack();
  await vi.advanceTimersByTimeAsync(6000);

  // The stay is queued when the navigation begins, the jump when the page is shown. Going back
  // records no jump, and the second stay on the home page is still running.
  expect(summary()).toEqual([
    "page_stay home>home forward_leave",
    "page_jump home>orderDetail forward",
    "page_stay orderDetail>orderDetail back_leave",
  ]);
  const [stay, jump, back] = sent();
  expect([stay.stayDurationMs, back.stayDurationMs]).toEqual([500, 700]);
  expect(jump).toMatchObject({
    targetPageUrl: "/pages/order/orderDetail?orderNo=1",
    paramsJson: '{"orderNo":"1"}',
  });
  // The target visit is created before the page opens, so the jump already names the id under
  // which the later stay is recorded.
  expect(back).toMatchObject({ visitId: jump.targetVisitId, fromPageKey: "home" });
  expect(back.sequenceNo).toBeGreaterThan(jump.sequenceNo);
});

// Both attempts pause the home visit after 0 ms and then resume it. These empty stays are queued
// as well, so only the last stay is checked.
test("continues the stay on a page after a navigation that opens nothing", async () => {
  navigation.navigateTo({ url: "/pages/missing" });
  navigation.switchTab({ url: "/pages/tabBar/home/home" });
  vi.advanceTimersByTime(300);
  onAppHideForAnalytics();
  await vi.advanceTimersByTimeAsync(0);
  const stays = sent().filter((event) => event.eventType === "page_stay");
  expect(stays.at(-1)).toMatchObject({ flushReason: "app_background", stayDurationMs: 300 });
});

// The first hide comes at once, so the 200 ms between the two hides are the whole foreground time.
test("counts time in the background separately", async () => {
  onAppHideForAnalytics();
  vi.advanceTimersByTime(1000);
  onAppShowForAnalytics();
  vi.advanceTimersByTime(200);
  onAppHideForAnalytics();
  await vi.advanceTimersByTimeAsync(6000);
  const last = sent().findLast((event) => event.eventType === "app_background");
  expect(last).toMatchObject({ backgroundDurationMs: 1000, foregroundDurationMs: 200, backgroundCount: 2 });
});

test("lets a web page in the container report itself, and tells it from where it was opened", async () => {
  const src = encodeURIComponent("https://web.test/page");
  const to = { route: { name: "h5", path: "/pages/webView/webView" }, query: { src } } satisfies RouterRecord;
  // Prepares the navigation as the router does. The wrapper finds it pending and does not prepare
  // a second one.
  preparePageNavigation({ to });
  navigation.navigateTo({ url: `/pages/webView/webView?src=${src}` });
  onAppHideForAnalytics();
  await vi.advanceTimersByTimeAsync(0);
  expect(summary()).toEqual(["page_stay home>home forward_leave"]);
  expect(getPageAnalyticsBridgeContext()).toMatchObject({
    analyticsFromPageKey: "home",
    analyticsHost: "tvdapp_cli",
  });
});

test("stops sending while the collector fails, and sends the newest events when the app returns to the front", async () => {
  fake.send.mockRejectedValue({});
  // Each round queues three events: the stay on the home page, the jump and the stay on the order
  // page. The 180 events exceed the 100 that are sent in the end.
  for (let visits = 0; visits < 60; visits += 1) {
    navigation.navigateTo({ url: "/pages/order/orderDetail" });
    await vi.advanceTimersByTimeAsync(60_000);
    navigation.navigateBack();
  }
  expect(fake.send).toHaveBeenCalledTimes(3);

  fake.send.mockReset().mockResolvedValue({});
  onAppHideForAnalytics();
  onAppShowForAnalytics();
  navigation.navigateTo({ url: "/pages/order/todoList" });
  await vi.advanceTimersByTimeAsync(0);
  expect(fake.send).toHaveBeenCalledOnce();
  expect(sent()).toHaveLength(100);
  expect(sent().at(-1)).toMatchObject({ eventType: "page_jump", targetPageKey: "todoList" });
});

test("sends a failed batch again first, unless the analytics were turned off", async () => {
  fake.send.mockRejectedValueOnce({});
  navigation.navigateTo({ url: "/pages/order/orderDetail" });
  await vi.advanceTimersByTimeAsync(6000);
  const [first, second] = fake.send.mock.calls.map(([{ events }]) => JSON.parse(events));
  expect(second).toEqual(first);

  setPageAnalyticsEnabled("0");
  navigation.navigateTo({ url: "/pages/order/orderDetail" });
  await vi.advanceTimersByTimeAsync(6000);
  expect(fake.send).toHaveBeenCalledTimes(2);
  expect(getPageAnalyticsBridgeContext()).toEqual({});
});
