import { beforeEach, describe, expect, it, vi } from "vitest";

const mocks = vi.hoisted(() => ({
  navigation: { navigateTo: vi.fn(), redirectTo: vi.fn(), reLaunch: vi.fn(), switchTab: vi.fn() },
  state: { appCommonConfig: {}, useNewVersionPageFlag: true } as Record<string, unknown>,
  pages: {} as Record<string, unknown>,
  showToast: vi.fn(),
  clearPending: vi.fn(),
  point: vi.fn(),
  services: { customer: vi.fn(), ai: vi.fn(), program: vi.fn(), live: vi.fn() },
}));

vi.mock("@/kit", () => ({
  idle: async () => {},
  navigation: mocks.navigation,
  showToast: mocks.showToast,
  getCurrentPages: () => [],
  phone: {},
}));
vi.mock("@/store", () => ({ $store: { state: mocks.state, getters: { getNewH5PageMap: mocks.pages } } }));
vi.mock("@/utils/pageAnalytics", () => ({
  preparePageNavigation: vi.fn(),
  clearPendingPageNavigation: mocks.clearPending,
}));
vi.mock("@/utils/frontendSetPoint", () => ({ frontendSetPoint: mocks.point }));
vi.mock("./customerService", () => ({
  useH5CustomerService: mocks.services.customer,
  useAICustomerService: mocks.services.ai,
}));
vi.mock("./miniProgram", () => ({
  enterMiniProgram: mocks.services.program,
  joinLiveRoom: mocks.services.live,
}));

import { performNavigation } from "@/common/performNavigation";
import { $mRouter } from "@/common/router";
import { goOtherPage, handleOtherPage, whenPageMayOpen, type NavRequest } from "./navigation";
import { handleBackendPathObj, onClickBannerSkip } from "./targets";

const { navigation, pages, state, services, showToast } = mocks;
const WEB = "http://localhost:3000/tvd/mh5/?";

/** Returns the opened pages, each with the call that opened it and its parameters. */
function opened() {
  return Object.entries(navigation).flatMap(([call, spy]) =>
    spy.mock.calls.map(([{ url, query }]) => ({ call, page: url.split("?")[0], query })),
  );
}

/** Returns the address that the web container was opened with. */
const webPage = () => decodeURIComponent(opened()[0]?.query.src ?? "");

beforeEach(() => {
  vi.useFakeTimers();
  vi.runAllTimers();
  vi.clearAllMocks();
  for (const page of Object.keys(pages)) delete pages[page];
  Object.assign(state, { appCommonConfig: {}, useNewVersionPageFlag: true });
  $mRouter.beforeEach(performNavigation);
  return () => vi.runAllTimers();
});

describe("the router", () => {
  it("passes every value unchanged to the page and leaves out undefined ones", () => {
    const useParts = JSON.stringify([{ reason: "A&B #2?" }]);
    const query = { useParts, count: 0, none: undefined };
    $mRouter.redirectTo({ route: { name: "", path: "/pages/a/b" }, query });
    expect(opened()).toEqual([{ call: "redirectTo", page: "/pages/a/b", query: { useParts, count: "0" } }]);
  });

  it("sends the click point, and reports a failed navigation to the analytics and the caller", async () => {
    const fail = vi.fn();
    const pointsData = { type: "homeBannerClick", remark: "", pointData: { title: "x" } };
    $mRouter.push({ route: { name: "", path: "/pages/no/page" }, pointsData, fail });
    await vi.waitFor(() => expect(mocks.point).toHaveBeenCalledWith(pointsData));
    navigation.navigateTo.mock.calls[0][0].fail({ errMsg: "navigateTo:fail" });
    expect(mocks.clearPending).toHaveBeenCalled();
    expect(fail).toHaveBeenCalledWith({ errMsg: "navigateTo:fail" });
  });
});

describe("goOtherPage", () => {
  it("ignores further calls for half a second, even if the first one failed", () => {
    expect(() => goOtherPage({ path: "unknownPage" as NavRequest["path"] })).toThrow(
      "路由钩子函数中没有找到to.route对象",
    );
    vi.advanceTimersByTime(100);
    goOtherPage({ path: "setting" });
    expect(opened()).toEqual([]);
    vi.advanceTimersByTime(400);
    goOtherPage({ path: "setting" });
    expect(opened()).toMatchObject([{ call: "navigateTo", page: "/pages/user/setting" }]);
  });

  it("lets notices open their pages one after the other", () => {
    goOtherPage({ path: "home", jumpMethod: "reLaunch" });
    for (const path of ["setting", "task"] as const) whenPageMayOpen(() => goOtherPage({ path }));
    expect(navigation.navigateTo).not.toHaveBeenCalled();
    vi.advanceTimersByTime(500);
    expect(navigation.navigateTo).toHaveBeenCalledTimes(1);
    vi.advanceTimersByTime(500);
    expect(navigation.navigateTo).toHaveBeenCalledTimes(2);
  });

  it.each([
    [{ path: "home", type: "tabbar" }, "switchTab"],
    [{ path: "home", type: "tabbar", jumpMethod: "reLaunch" }, "reLaunch"],
    [{ path: "login", jumpMethod: "redirectTo" }, "redirectTo"],
    [{ path: "login", jumpMethod: "beforeEach" }, "navigateTo"],
  ])("opens %o by %s", (request, call) => {
    handleOtherPage(request as NavRequest);
    expect(opened()).toMatchObject([{ call }]);
  });

  it.each([
    ["Nmap", {}, ["/pages/planning/map"]],
    ["withdraw", {}, ["/pages/account/newWithdraw"]],
    ["withdraw", { billId: 3 }, ["/pages/account/withdraw"]],
    ["shoppingIndex", {}, ["/pages/webView/webView"]],
    ["signIn", {}, []],
  ])("opens the page that replaced the key %s %o", (path, query, expected) => {
    handleOtherPage({ path: path as NavRequest["path"], query });
    expect(opened().map(({ page }) => page)).toEqual(expected);
  });

  it.each([
    ["task", {}, true],
    ["inviteEntrance", {}, true],
    ["webView", { src: encodeURIComponent(`${WEB}page=pointStoreIndex`) }, true],
    ["webView", {}, false],
    ["setting", { src: "task" }, false],
  ] as const)("keeps a blacklisted engineer from opening %s %o: %s", (path, query, barred) => {
    state.appCommonConfig = { userInfo: { isOffline: true } };
    handleOtherPage({ path, query });
    vi.runAllTimers();
    expect(opened()).toHaveLength(barred ? 0 : 1);
    expect(showToast).toHaveBeenCalledTimes(barred ? 1 : 0);
  });
});

describe("pages with a web version", () => {
  const open = { mh5Page: "offer", query: { from: "app" }, isOpen: true };

  it.each([
    ["opens the web version while it is enabled", open, true, `${WEB}page=offer&orderNo=7&from=app`],
    ["opens the native page if the engineer prefers native pages", open, false, ""],
    [
      "opens the web version for everybody if the change is permanent",
      { ...open, isPermanentChange: 1 },
      false,
      `${WEB}page=offer&orderNo=7&from=app`,
    ],
    [
      "opens the native page while the web version is disabled",
      { ...open, isOpen: false, isPermanentChange: 1 },
      true,
      "",
    ],
    [
      "opens the web version at its own address",
      { ...open, link: "https://a.b/c?d=1" },
      true,
      "https://a.b/c?d=1",
    ],
  ])("%s", (_, entry, wantsWebVersions, address) => {
    pages.offerOrderDetail = entry;
    state.useNewVersionPageFlag = wantsWebVersions;
    goOtherPage({ path: "offerOrderDetail", query: { orderNo: 7 } });
    expect(webPage()).toBe(address);
    const page = address ? "/pages/webView/webView" : "/pages/order/offerOrderDetail";
    expect(opened()).toMatchObject([{ page }]);
  });

  it("keeps a blacklisted engineer from opening a page by its web version", () => {
    pages.setting = { mh5Page: "pointStoreIndex", isOpen: true };
    state.appCommonConfig = { userInfo: { isOffline: 1 } };
    handleOtherPage({ path: "setting" });
    expect(opened()).toEqual([]);
  });
});

describe("onClickBannerSkip", () => {
  // Targets from a simple page to the AI service. Each adds a field to the target before it, and the added field must
  // decide what opens.
  const page = { pageName: "login", jumpMethod: "reLaunch" as const };
  const inWebBuild = { ...page, title: "T", query: { isWebView: "true", routeName: "setting" } };
  const liveRoom = { ...inWebBuild, query: { ...inWebBuild.query, pageType: "liveroom", roomId: 7 } };
  const link = { ...liveRoom, link: "https://a.b/?c=d&e=中" };
  const program = { ...link, isExperienceMiniProgram: 1 };
  const ai = { ...program, isAIService: 1 };

  it.each([
    ["pushes a page, whatever its jump method is", page, { call: "navigateTo", page: "/pages/login/login" }],
    [
      "opens the page in `path` if `pageName` is empty",
      { pageName: "", path: "login" },
      { call: "navigateTo", page: "/pages/login/login" },
    ],
    [
      "opens a page of the app if isWebView is not true",
      { ...page, query: { isWebView: "yes" } },
      { call: "navigateTo", page: "/pages/login/login", query: { isWebView: "yes" } },
    ],
    [
      "opens a page of the web build by its route name",
      inWebBuild,
      {
        call: "navigateTo",
        page: "/pages/webView/webView",
        query: { title: "T", content: JSON.stringify(inWebBuild.query) },
      },
    ],
    [
      "opens a link by its jump method",
      link,
      {
        call: "reLaunch",
        page: "/pages/webView/webView",
        query: { src: encodeURIComponent(link.link), content: JSON.stringify(link.query) },
      },
    ],
  ])("%s", (_, target, expected) => {
    onClickBannerSkip(target);
    expect(opened()).toEqual([{ query: {}, ...expected }]);
  });

  it.each([
    ["live", liveRoom],
    ["program", program],
    ["ai", ai],
    ["customer", { ...ai, isCallService: 1 }],
  ] as const)('opens the service "%s" before any link or page', (service, target) => {
    onClickBannerSkip(target);
    expect(opened()).toEqual([]);
    const called = Object.entries(services).filter(([, spy]) => spy.mock.calls.length);
    expect(called.map(([name]) => name)).toEqual([service]);
  });

  it.each([{}, { query: "" as const }, { pageName: "login", query: { pageType: "other" } }])(
    "opens nothing for %o",
    (target) => {
      onClickBannerSkip(target);
      expect(opened()).toEqual([]);
    },
  );

  it("turns a badge into the flag of its service", () => {
    const item = { cornerMark: "联系客服", pageName: "", path: "x", query: {} };
    const read = { isCallService: 1, cornerMark: "", pageName: "", path: "x", query: "" };
    expect(handleBackendPathObj(item)).toEqual(read);
    expect(item.cornerMark).toBe("");
  });
});
