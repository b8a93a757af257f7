import { beforeEach, expect, test, vi } from "vitest";
import { watch } from "vue";
import { noteConnection } from "@/apis/connection";
import { performNavigation } from "@/common/performNavigation";
import { $mRouter } from "@/common/router";
import { connect } from "@/connect";
import { navigation, phone, storage } from "@/kit";
import { $store } from "@/store";
import { runStartup } from "./startup";

const server = vi.hoisted(() => ({ request: vi.fn() }));
vi.mock("@/kit/http", async (original) => ({ ...(await original<object>()), request: server.request }));

connect();

const ok = (data: unknown) => ({ statusCode: 200, data: { success: true, data, msg: "" } });
const refused = (msg: string, errorCode?: number) => ({
  statusCode: 200,
  data: { success: false, data: null, msg, errorCode },
});
const engineer = { id: 1, appRole: "engineer", roleList: [{ roleType: "engineer", roleName: "工程师" }] };
const newVersion = { versionId: "9.0.0", url: "https://x/app.apk", type: "apk" };

/** The requests of a start, with the answers on a normal day. */
const normalAnswers = {
  getAppNewVersion: ok([]) as object,
  validateToken: ok({}) as object,
  getAppCommonConfig: ok({ userInfo: engineer }) as object,
};
type Answers = Partial<typeof normalAnswers>;

let asked: string[] = [];
let sentAt: Record<string, number> = {};
let opened: string[] = [];
let afterOffer: Promise<void>;
const stayUntil = vi.fn();

beforeEach(() => {
  // A start ends at the update dialog, unless a test closes it.
  afterOffer = new Promise(() => {});
  vi.useFakeTimers();
  server.request.mockReset();
  asked = [];
  sentAt = {};
  opened = [];
  vi.spyOn(console, "debug").mockImplementation(() => {});
  vi.spyOn(console, "warn").mockImplementation(() => {});
  vi.spyOn(phone.network, "type").mockResolvedValue({ networkType: "wifi", isConnected: true });
  $mRouter.beforeEach(performNavigation);
  for (const operation of ["reLaunch", "redirectTo", "navigateTo"] as const) {
    vi.spyOn(navigation, operation).mockImplementation(({ url, success, fail }) => {
      const isKnown = url.startsWith("/pages/");
      if (isKnown) opened.push(`${operation} ${url}`);
      if (isKnown) success?.();
      else fail?.({ errMsg: `${url} is not found` });
    });
  }
  $store.commit("SET_REDIRECTOBJ", null);
  $store.commit("SET_TOKEN", "");
  $store.commit("SET_PLATFORMTYPE", "smallRoutine");
  return () => {
    vi.runAllTimers();
    vi.useRealTimers();
  };
});

/** The launch page closes when the start opens another one. */
const isReplaced = () => opened.length > 0;

async function start(options: Record<string, string>, answers: Answers = {}, isClosed = isReplaced) {
  server.request.mockImplementation(async ({ url }: { url: string }) => {
    const name = url.split("/").at(-1) ?? "";
    const answer = { ...normalAnswers, ...answers }[name as keyof typeof normalAnswers];
    if (answer) asked.push(name);
    sentAt[name] = Date.now();
    if (answer instanceof Error) throw answer;
    return answer ?? ok({});
  });
  const offerUpdate = vi.fn(() => afterOffer);
  void runStartup(options, { isClosed, offerUpdate, stayUntil });
  await vi.advanceTimersByTimeAsync(30_000);
  return { isUpdateOffered: offerUpdate.mock.calls.length > 0 };
}

const HOME = "reLaunch /pages/tabBar/home/home";
const LOGIN = "reLaunch /pages/login/login";
const EXPIRED = "redirectTo /pages/login/login";
const CHECKS = ["validateToken", "getAppNewVersion"];
const ALL_REQUESTS = [...CHECKS, "getAppCommonConfig"];
const order = "/pages/order/orderDetail?orderNo=A1";
const target = { pageName: "allOrder", query: { text: "100%" } };
const encoded = encodeURIComponent;
const encodedTarget = encoded(JSON.stringify(target));

type Case = [string, options: Record<string, string>, answers: Answers, opened: string[], asked: string[]];

test.each<[string, Answers, string[]]>([
  ["a broken session check", { validateToken: { statusCode: 502 } }, [HOME]],
  ["a busy session check", { validateToken: refused("系统繁忙") }, [HOME]],
  [
    "no network",
    { validateToken: new Error("request:fail"), getAppCommonConfig: new Error("request:fail") },
    [HOME],
  ],
  ["a version check that never ends", { getAppNewVersion: new Promise(() => {}) }, [HOME]],
  ["a session check that never ends", { validateToken: new Promise(() => {}) }, [HOME]],
  ["a common configuration that never arrives", { getAppCommonConfig: new Promise(() => {}) }, [HOME]],
  ["a broken common configuration", { getAppCommonConfig: { statusCode: 500 } }, [HOME]],
  ["an expired session", { validateToken: refused("过期", 102) }, [EXPIRED]],
])("opens the right page for a signed-in engineer after %s", async (_, answers, pages) => {
  $store.commit("SET_TOKEN", "T");
  $store.commit("SET_APPCOMMONCONFIG", { userInfo: engineer });
  await start({}, answers);
  expect(opened).toEqual(pages);
});

test.each<Case>([
  ["a valid session", {}, {}, [HOME], ALL_REQUESTS],
  ["an expired session", {}, { validateToken: refused("过期", 102) }, [EXPIRED], CHECKS],
  ["a broken server", {}, { validateToken: { statusCode: 500 } }, [LOGIN], CHECKS],
  ["no answer", {}, { validateToken: new Error("request:fail") }, [`${LOGIN}?isOffline=1`], CHECKS],
  ["a failed version check", {}, { getAppNewVersion: refused("忙") }, [HOME], ALL_REQUESTS],
  ["an offered update", {}, { getAppNewVersion: ok(newVersion) }, [], CHECKS],
  ["a page address", { appRedirectUrl: encoded(order) }, {}, [`redirectTo ${order}`], ALL_REQUESTS],
  ["an unknown page", { appRedirectUrl: "nowhere" }, {}, [HOME], ALL_REQUESTS],
  [
    "an address of the home tab",
    { appRedirectUrl: encoded("/pages/tabBar/home/home?a=1") },
    {},
    [HOME],
    ALL_REQUESTS,
  ],
  [
    "an address that names a tab",
    { appRedirectUrl: encoded("/x?isTabBar=false&tabBarUrl=/pages/tabBar/user/user") },
    {},
    ["reLaunch /pages/tabBar/user/user"],
    ALL_REQUESTS,
  ],
  [
    "a page that needs no session",
    { ignoreToken: "1", appRedirectUrl: encoded(order) },
    {},
    [`reLaunch ${order}`],
    [],
  ],
  ["ignoreToken alone", { ignoreToken: "1" }, {}, [HOME], ALL_REQUESTS],
])("opens the first page after a start with %s", async (what, options, answers, goal, requests) => {
  const { isUpdateOffered } = await start(options, answers);
  expect(opened).toEqual(goal);
  expect(asked).toEqual(requests);
  expect(isUpdateOffered).toBe(what === "an offered update");
});

test("checks the session and loads the configuration at the same time", async () => {
  await start({ token: "T" });
  expect(sentAt.getAppCommonConfig).toBe(sentAt.validateToken);
  expect(opened).toEqual([HOME]);

  opened = [];
  const expired = refused("过期", 102);
  await start({ token: "T" }, { validateToken: expired, getAppCommonConfig: expired });
  expect(opened).toEqual([EXPIRED]);
  expect($store.state).toMatchObject({ token: "", login: false, appCommonConfig: {} });
});

test("keeps the start picture for half a second, and opens the next page below it as soon as all is checked", async () => {
  await start({});
  opened = [];
  const [startedAt, began] = [Date.now(), performance.now()];
  let openedAt = 0;
  $mRouter.beforeEach((...call) => {
    openedAt = Date.now();
    performNavigation(...call);
  });
  await start({});
  expect(sentAt).toMatchObject({ getAppNewVersion: startedAt, validateToken: startedAt });
  expect(openedAt).toBe(startedAt);
  expect(stayUntil).toHaveBeenLastCalledWith(began + 500);
});

test.each([
  ["smallRoutine", "T"],
  ["app", "OWN"],
])("with a token in the start address of the %s, the session becomes %s", async (platform, session) => {
  $store.commit("SET_PLATFORMTYPE", platform);
  $store.commit("SET_TOKEN", "OWN");
  await start({ token: "T" });
  expect($store.state.token).toBe(session);
});

test.each([
  ["is left to the home tab", { appRedirectObj: encodedTarget }, target],
  [
    "that the browser has decoded is left to the home tab too",
    { appRedirectObj: JSON.stringify(target) },
    target,
  ],
  ["that cannot be read is dropped", { appRedirectObj: "%7Bbroken" }, null],
  [
    "loses texts that a page would show as the platform's own",
    { appRedirectObj: JSON.stringify({ pageName: "feeReviewTimeline", query: { id: 1, track: "[]" } }) },
    { pageName: "feeReviewTimeline", query: { id: 1 } },
  ],
  [
    "is dropped if there is also a page address",
    { appRedirectObj: encodedTarget, appRedirectUrl: encoded(order) },
    null,
  ],
])("a redirect target %s", async (_, options, storedTarget) => {
  await start(options);
  expect($store.state.redirectObj).toEqual(storedTarget);
});

test("stores the codes of an invitation for the registration", async () => {
  await start({ drawInviteCode: "", inviteRegisterAppointee: "K1" });
  expect($store.state.urlInitQuery).toBe("/pages/index/index?drawInviteCode=");
  expect(storage.get("appnew__inviteRegisterAppointee")).toBe("");
  await start({ appRedirectUrl: encoded(order), inviteRegisterAppointee: "K1" });
  expect(storage.get("appnew__inviteRegisterAppointee")).toBe("K1");
});

test.each([
  ["home", ok({}), HOME],
  ["the sign-in page after an expired session", refused("过期", 102), EXPIRED],
])(
  "shows an offered update before %s, which opens if the update cannot be installed",
  async (_, validateToken, page) => {
    let endOffer = () => {};
    afterOffer = new Promise((resolve) => (endOffer = resolve));
    await start({ token: "T" }, { getAppNewVersion: ok(newVersion), validateToken });
    expect(opened).toEqual([]);
    endOffer();
    await vi.advanceTimersByTimeAsync(1000);
    expect(opened).toEqual([page]);
  },
);

test("keeps offering an update while the check is repeated, as after a link during the start", async () => {
  const answers = { getAppNewVersion: ok(newVersion) };
  await start({}, answers);
  const changes: unknown[] = [];
  const isOffered = () => $store.state.updateAppData.hasNewVersion;
  const stop = watch(isOffered, (now) => changes.push(now), { flush: "sync" });
  await start({}, answers);
  stop();
  expect([isOffered(), ...changes]).toEqual([true]);
});

test("opens no page after the engineer has left the launch page", async () => {
  await start({}, {}, () => asked.includes("getAppNewVersion"));
  expect(asked).toEqual(CHECKS);
  expect(opened).toEqual([]);
});

test.each([
  ["at once with a network", "wifi", 0, undefined, 0, "app启动网络就绪"],
  ["as soon as the network is back", "none", 3000, undefined, 3000, "app启动网络恢复"],
  ["as soon as the servers answer", "none", 60_000, 2000, 2000, "app启动网络恢复"],
  ["after ten seconds without a network", "none", 60_000, undefined, 10_000, "app启动网络等待超时"],
] as const)("the start continues %s", async (_, networkType, comesUpAfter, answersAfter, waits, remark) => {
  noteConnection(false);
  if (answersAfter) setTimeout(() => noteConnection(true), answersAfter);
  vi.mocked(phone.network.type).mockResolvedValue({ networkType, isConnected: false });
  vi.spyOn(phone.network, "onChange").mockImplementation((listener) => {
    setTimeout(() => listener({ networkType: "none", isConnected: false }), 1000);
    const timer = setTimeout(() => listener({ networkType: "4g", isConnected: true }), comesUpAfter);
    return () => clearTimeout(timer);
  });
  const startedAt = Date.now();
  await start({});
  const call = server.request.mock.calls.find(([{ url }]) => url.endsWith("pointSetForAppnew"))?.[0];
  expect(call.data).toMatchObject({ type: "appNetworkReady", remark });
  expect(sentAt.getAppNewVersion - startedAt).toBe(waits);
});
