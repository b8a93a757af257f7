import { beforeEach, expect, it, vi } from "vitest";
import {
  namedPageAddress,
  routeOf,
  externalPageTitle,
  webBuildAddress,
  type PageOptions,
} from "./pageAddress";

const getAppTokenApi = vi.hoisted(() => vi.fn());
vi.mock("@/apis", () => ({ $apis: { getAppTokenApi } }));
vi.mock("@/config/index.config", () => ({
  $mConfig: { staticUrlPath: "https://web.qlvn.com" },
  testWebHost: "https://test.qlvn.com",
  assetsPath: "",
  picturesVersion: "",
  isProduction: false,
}));
const state = vi.hoisted(() => ({
  token: "SESSION",
  someControlConfigByGo: { onlineAiChatUrl: "https://chat.example.com/ai" },
}));
vi.mock("@/store", () => ({ $store: { state, getters: { isSaas: true } } }));
vi.mock("@/utils/pageAnalytics", () => ({ getPageAnalyticsBridgeContext: () => ({ analyticsHost: "app" }) }));

beforeEach(() => void getAppTokenApi.mockReset().mockResolvedValue({ data: { token: "FRESH" } }));

const OWN = "https://web.qlvn.com/tvd/mh5/";

it.each<[src: string, options: PageOptions, asked: boolean, address: string]>([
  [`${OWN}?token=old&page=x`, {}, true, `${OWN}?token=FRESH&page=x&analyticsHost=app`],
  [`${OWN}?a=100%#top`, {}, true, `${OWN}?a=100%&token=FRESH&analyticsHost=app#top`],
  [`${OWN}#/x`, {}, true, `${OWN}#/x?token=FRESH&analyticsHost=app`],
  ["https://test.qlvn.com/p", {}, true, "https://web.qlvn.com/p?token=FRESH&analyticsHost=app"],
  [OWN, { ignoreToken: true }, false, `${OWN}?token=&analyticsHost=app`],
  ["https://web.qlvn.com.evil.tld/", {}, false, "https://web.qlvn.com.evil.tld/?token=&analyticsHost=app"],
  ["https://web.qlvn.com@evil.tld/", {}, false, "https://web.qlvn.com@evil.tld/?token=&analyticsHost=app"],
  ["https://test.qlvn.com.evil.tld/", {}, false, "https://web.qlvn.com.evil.tld/?token=&analyticsHost=app"],
  ["javascript:alert(1)//https://web.qlvn.com/", {}, false, ""],
])("%s with %o requests a token: %s, and loads %s", async (src, options, asked, address) => {
  expect(await namedPageAddress(src, options)).toBe(address);
  expect(getAppTokenApi).toHaveBeenCalledTimes(asked ? 1 : 0);
});

it("loads the page without a token when the request for one fails", async () => {
  getAppTokenApi.mockRejectedValue({});
  const address = await namedPageAddress(encodeURIComponent(`${OWN}?token=old&page=x`), {});
  expect(address).toBe(`${OWN}?page=x&analyticsHost=app`);
});

it("asks for no token while nobody is signed in", async () => {
  state.token = "";
  expect(await namedPageAddress(OWN, {})).toBe(`${OWN}?token=&analyticsHost=app`);
  expect(getAppTokenApi).not.toHaveBeenCalled();
  state.token = "SESSION";
});

it.each([
  [encodeURIComponent(`${OWN}?page=x`), undefined],
  [encodeURIComponent("https://chat.example.com/?id=1"), undefined],
  [encodeURIComponent("https://web.qlvn.com.evil.tld/?a=1"), "web.qlvn.com.evil.tld"],
  ["https://web.qlvn.com@evil.tld:8443/", "evil.tld:8443"],
  ["null", "网页"],
])("%s is an external page with the title %s", (src, name) => {
  expect(externalPageTitle(src)).toBe(name);
});

it.each<[options: PageOptions, address: string]>([
  [{ routeName: "setting", query: { a: 1 } }, "/pages/user/setting?token=SESSION&a=1&isWebView=true"],
  [
    { routeName: "unknown", path: "/pages/user/setting", query: { token: "t" } },
    "/pages/user/setting?token=SESSION&isWebView=true",
  ],
  [{ path: "/pages/newer/thanThisApp" }, "/pages/newer/thanThisApp?token=SESSION&isWebView=true"],
  [
    { routeName: "dravoProtocol", query: { id: "26&token=t" } },
    "/pages/toolsPage/dravoProtocol?id=26%26token=t&isWebView=true",
  ],
  [
    { routeName: "dravoProtocol", query: { "to\nken": "t", "token=t&a": "1\n2" } },
    "/pages/toolsPage/dravoProtocol?to%0Aken=t&token%3Dt%26a=1%0A2&isWebView=true",
  ],
  [
    { routeName: "dravoProtocol", query: { hasLogin: true } },
    "/pages/toolsPage/dravoProtocol?token=SESSION&hasLogin=true&isWebView=true",
  ],
])("opens %o in the web build at %s", (options, address) => {
  const route = routeOf(options);
  expect(route && webBuildAddress(route, options.query)).toBe(
    `https://web.qlvn.com/tvd/appnew${address}&analyticsHost=app`,
  );
});

it("opens no address outside the web build", () => {
  expect(routeOf({ path: "/pages/../../../redirect?to=//evil.tld" })).toBeUndefined();
});
