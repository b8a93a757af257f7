import { beforeEach, expect, test, vi } from "vitest";
import type { $store as Store } from "@/store";

const fake = vi.hoisted(() => ({
  apis: {} as Record<string, ReturnType<typeof vi.fn>>,
  handleOtherPage: vi.fn(),
  showModal: vi.fn(),
  showToast: vi.fn(),
  gate: vi.fn(),
  signOutOfWebsite: vi.fn(async () => {}),
}));
vi.mock("@/apis", () => ({ $apis: fake.apis }));
vi.mock("@/common/utils/navigation", () => ({ handleOtherPage: fake.handleOtherPage }));
vi.mock("@/utils/configGate", () => ({ registerConfigGatePrefetch: fake.gate }));
vi.mock("@/kit", async () => ({
  ...(await import("@/kit/storage")),
  ...(await import("@/kit/events")),
  ...(await import("@/kit/failure")),
  showModal: fake.showModal,
  showToast: fake.showToast,
  hideLoading: vi.fn(),
  getCurrentPages: () => [],
  phone: { signOutOfWebsite: fake.signOutOfWebsite },
  phoneIsWhole: Promise.resolve(),
}));

/** Returns the store as after an app restart, filled with what the phone has stored. */
async function start(): Promise<typeof Store> {
  vi.resetModules();
  const { $store, setActions } = await import("@/store");
  setActions((await import("@/store/actions")).actions);
  return $store;
}

const answers = (name: string, data: unknown) =>
  (fake.apis[name] = vi.fn().mockResolvedValue({ success: true, data, msg: "" }));
const fails = (name: string, failure: unknown = { errMsg: "request:fail" }) =>
  (fake.apis[name] = vi.fn().mockRejectedValue(failure));
const engineer = (appRole: string) => ({
  userInfo: { id: 1, appRole, roleList: [{ roleType: "engineer", roleName: "工程师" }] },
});
const card = (orderNo: string, payOut = "") => ({ orderNo, payOut });

beforeEach(() => {
  vi.clearAllMocks();
  for (const name of Object.keys(fake.apis)) delete fake.apis[name];
  answers("saveJavaSessionApi", {});
});

test("deletes the session after a sign-out and keeps the rest, also after a restart", async () => {
  const store = await start();
  store.commit("SET_TOKEN", "t");
  store.commit("SET_LOGIN");
  store.commit("SET_APPCOMMONCONFIG", engineer("engineer"));
  store.commit("SET_CLICKEDOFFERORDERLIST", "A1");
  store.commit("SET_BINDALIPAYINFO", { account: "a@b.cn" });
  store.commit("SET_PROFILE", { name: "Li" });
  store.commit("SET_TASK_ORDERLISTS", { type: "grab", orders: [card("A1")] });
  store.commit("SET_CURRENTOFFERORDERDETAIL", card("A1"));
  store.commit("SET_LOGOUT");

  for (const { state } of [store, await start()]) {
    expect(state).toMatchObject({
      token: "",
      login: false,
      appCommonConfig: {},
      clickedOfferOrderList: [],
      bindAlipayInfo: {},
      profile: { name: "Li" },
      task_orderLists: { grab: [], offer: [] },
    });
    expect(state.appCommonConfig).toEqual({});
    expect(state.currentOfferOrderDetail).toEqual({});
  }
});

test("hides an engineer's data from the next one, and keeps unfinished work if the same engineer signs in again", async () => {
  const { commit, state } = await start();
  const signIn = (token: string, id?: number) => {
    commit("SET_TOKEN", token);
    if (id) commit("SET_APPCOMMONCONFIG", { userInfo: { id } });
    const { orderLists, ossConfig, profile, currentSelectedParts } = state;
    const parts = currentSelectedParts.length;
    return { received: { ...orderLists, ...ossConfig, ...profile }, parts, storage: { ...localStorage } };
  };
  signIn("a", 1);
  commit("SET_APPCID", "push id");
  commit("SET_ORDER_LISTS", { open: { answer: [card("A1")], at: 1 } });
  commit("SET_OSS", { signature: "s" });
  commit("SET_PROFILE", { name: "Li" });
  commit("SET_CURRENTSELECTEDPARTS", [{ id: 1 }]);
  // The application for project work belongs to the team, so it stays for the team's other engineers.
  commit("SET_PROJECTSUBMITINFO", { teamNum: "6" });
  localStorage.setItem("willSubmitVerificationData", '{"orderNo":"A1"}');
  localStorage.setItem("phone.id", '"p"');

  // Another engineer signs in although the first has not signed out, and must not see the first one's orders.
  expect(signIn("b", 1)).toMatchObject({
    received: {},
    parts: 1,
    storage: { willSubmitVerificationData: expect.stringContaining("A1") },
  });
  commit("SET_OSS", { signature: "s" });
  expect(signIn("c").received).toEqual({});
  const next = signIn("c", 2);
  expect(next).toMatchObject({ received: {}, parts: 0, storage: { "phone.id": '"p"', appCid: '"push id"' } });
  expect(next.storage).not.toHaveProperty("willSubmitVerificationData");
  expect(state.projectSubmitInfo).toEqual({ projectsInfo: [], teamNum: "6" });
});

test.each([
  ["appnewUseNewVersionPageFlag", "false", "useNewVersionPageFlag", false],
  ["login", "false", "login", false],
  ["task_currentType", '""', "task_currentType", "normal"],
  ["projectSubmitInfo", "null", "projectSubmitInfo", { projectsInfo: [] }],
  ["bannerList", "[{", "bannerList", []],
] as const)("reads the stored %s %s as %s %j", async (storageKey, stored, key, value) => {
  localStorage.setItem(storageKey, stored);
  expect((await start()).state[key]).toEqual(value);
});

test("changes the state although the phone's storage is full", async () => {
  const store = await start();
  vi.spyOn(localStorage, "setItem").mockImplementation(() => {
    throw new DOMException("full", "QuotaExceededError");
  });
  store.commit("SET_TOKEN", "t");
  expect(store.state.token).toBe("t");
});

test("stores an empty record for an answer without data", async () => {
  const store = await start();
  store.commit("SET_NEW_VERSION_PAGE_LIST_CONFIG", { task: { isOpen: true } });
  answers("getAppNewH5PagesConfigApi", null);
  await store.dispatch("getAppNewH5PagesConfig");
  for (const { getters } of [store, await start()])
    expect(getters.getNewH5PageMap).toHaveProperty("orderOfferPage");
});

test("ignores unknown names from web pages", async () => {
  const store = await start();
  const before = JSON.stringify(store.state);
  for (const name of ["SET_NOTHING", "constructor", "__proto__"] as string[]) {
    store.commit(name, { a: 1 });
    await expect(store.dispatch(name)).resolves.toBeUndefined();
  }
  store.commit("SET_WXCODE" as string, "code");
  expect(JSON.stringify(store.state)).toBe(before.replace('"wxCode":""', '"wxCode":"code"'));
});

test("keeps the last 80 opened hall cards", async () => {
  const store = await start();
  for (let order = 1; order <= 81; order++) store.commit("SET_CLICKEDOFFERORDERLIST", `${order}`);
  expect(store.state.clickedOfferOrderList).toHaveLength(80);
  expect(store.state.clickedOfferOrderList[0]).toBe("2");
});

test("loads the common configuration, and keeps the old one after a refusal", async () => {
  const store = await start();
  answers("getAppCommonConfigV2Api", engineer("engineer"));
  await store.dispatch("getAppCommonConfig");
  expect(store.state.appCommonConfig).toEqual(engineer("engineer"));

  fails("getAppCommonConfigV2Api", { success: false, msg: "忙" });
  await expect(store.dispatch("getAppCommonConfig")).rejects.toEqual({ success: false, msg: "忙" });
  expect(store.state.appCommonConfig).toEqual(engineer("engineer"));
});

test("reloads the user record only if it is old, but always for engineers with several roles", async () => {
  const store = await start();
  answers("getAppCommonConfigV2Api", engineer("engineer"));
  const asked = async (token: string, minutesLater: number) => {
    store.commit("SET_TOKEN", token);
    vi.setSystemTime(Date.now() + minutesLater * 60_000);
    await store.dispatch("refreshAppCommonConfig");
    return fake.apis.getAppCommonConfigV2Api.mock.calls.length;
  };
  vi.useFakeTimers({ toFake: ["Date"] });
  expect([await asked("t", 0), await asked("", 2), await asked("t", 0), await asked("t", 0.5)]).toEqual([
    0, 0, 1, 1,
  ]);
  const { userInfo } = engineer("engineer");
  const roleList = [...userInfo.roleList, { roleType: "service", roleName: "服务商" }];
  store.commit("SET_APPCOMMONCONFIG", { userInfo: { ...userInfo, roleList } });
  expect(await Promise.all([asked("t", 0), asked("t", 0)])).toEqual([2, 2]);
  vi.useRealTimers();
});

test("ignores a late user record if a newer one has arrived or the engineer has signed out", async () => {
  const store = await start();
  store.commit("SET_TOKEN", "t");
  const answerers: ((data: object) => void)[] = [];
  fake.apis.getAppCommonConfigV2Api = vi.fn(
    () => new Promise((resolve) => answerers.push((data) => resolve({ data }))),
  );
  const loads = [1, 2, 3, 4].map(() => store.dispatch("getAppCommonConfig"));
  const receive = async (index: number, id: number) => {
    answerers[index]?.({ userInfo: { ...engineer("engineer").userInfo, id } });
    await loads[index];
    return store.state.appCommonConfig.userInfo?.id;
  };
  expect([await receive(1, 22), await receive(0, 11)]).toEqual([22, 22]);
  store.commit("SET_LOGOUT");
  expect(await receive(2, 33)).toBeUndefined();
  store.commit("SET_TOKEN", "of the next engineer");
  expect(await receive(3, 44)).toBeUndefined();
});

test.each([
  ["getQueryEngineerLimitedInfo", "queryEngineerLimitedInfoApi", "queryEngineerLimitedInfo"],
  ["getServiceBlackInfo", "queryServiceBlackInfoApi", "serviceWarningConfirmData"],
  ["getNotReadFlags", "getNotReadFlagsApi", "currentNotReadFlags"],
  ["getOrderConfig", "getOrderConfigApi", "orderConfig"],
] as const)("%s gives the next engineer nothing that is about the last one", async (action, api, place) => {
  const store = await start();
  store.commit("SET_TOKEN", "t");
  let answer = (_: unknown) => {};
  fake.apis[api] = vi.fn(() => new Promise((resolve) => (answer = resolve)));
  const loading = store.dispatch(action);
  store.commit("SET_TOKEN", "of the next engineer");
  const before = store.state[place];
  answer({ data: { accept: { time: 3 } } });
  await loading;
  await new Promise((resolve) => setTimeout(resolve));
  expect(store.state[place]).toBe(before);
});

test("signs the engineer out after a message if the account no longer has the role", async () => {
  const store = await start();
  store.commit("SET_TOKEN", "t");
  answers("getAppCommonConfigV2Api", engineer("groupLeader"));
  for (const name of ["resetSelectRoleApi", "jLogout", "logout"]) answers(name, {});
  let close = () => {};
  fake.showModal.mockReturnValue(new Promise<void>((resolve) => (close = resolve)));

  const loading = store.dispatch("getAppCommonConfig");
  await vi.waitFor(() => expect(fake.showModal).toHaveBeenCalled());
  expect(fake.apis.logout).not.toHaveBeenCalled();
  close();

  await expect(loading).rejects.toMatchObject({ msg: "您的账户角色有误,请重新登录" });
  await vi.waitFor(() => expect(store.state.token).toBe(""));
  expect(fake.handleOtherPage.mock.calls).toMatchObject([[{ path: "login", jumpMethod: "reLaunch" }]]);
});

test.each(["logout", "reLogin"] as const)(
  "ends the session in the platform's web pages too, after %s",
  async (how) => {
    const store = await start();
    store.commit("SET_TOKEN", "t");
    for (const name of ["jLogout", "logout"]) answers(name, {});
    await store.dispatch(how);
    await vi.waitFor(() => expect(fake.signOutOfWebsite).toHaveBeenCalled());
    expect(store.state.token).toBe("");
  },
);

test("keeps the engineer signed in after a failed sign-out, and says so", async () => {
  const store = await start();
  store.commit("SET_TOKEN", "t");
  fails("jLogout");
  fails("logout");
  await store.dispatch("logout");
  await vi.waitFor(() => expect(fake.showToast).toHaveBeenCalledOnce());
  expect(store.state.token).toBe("t");
  expect(fake.signOutOfWebsite).not.toHaveBeenCalled();
  expect(fake.handleOtherPage).not.toHaveBeenCalled();
});

test("shares one request for the control configuration and retries after a failure", async () => {
  const store = await start();
  fails("appnewSomeControlConfigApi");
  await expect(store.dispatch("getAppnewSomeControlConfig")).resolves.toBeUndefined();
  expect(store.state.someControlConfigByGoAt).toBe(0);
  expect(fake.gate).toHaveBeenCalledTimes(1);

  answers("appnewSomeControlConfigApi", { showHomeHintForWxChat: 1, pageAnalyticsEnabled: "1" });
  const silent = { silent: true };
  const all = [silent, undefined, silent].map((how) => store.dispatch("getAppnewSomeControlConfig", how));
  const [first, ...others] = await Promise.all(all);

  expect(others).toEqual([first, first]);
  expect(fake.apis.appnewSomeControlConfigApi).toHaveBeenCalledTimes(1);
  expect(fake.gate).toHaveBeenCalledTimes(1);
  expect(store.state.someControlConfigByGo).toMatchObject({
    showHomeHintForWxChat: 0,
    pageAnalyticsEnabled: "1",
    timeoutRetry: { mode: 0 },
  });
  expect(store.state.someControlConfigByGoAt).toBeGreaterThan(0);
});

test("reloads the opened card on return to the hall, or removes it if the order was taken", async () => {
  const store = await start();
  store.commit("SET_TASK_ORDERLISTS", { type: "offer", orders: [card("A"), card("B")] });
  store.commit("SET_TASK_ORDERLISTS", { type: "grab", orders: [card("A"), card("C")] });
  store.commit("SET_CLICKEDCUROFFERORDERNO", "A");
  answers("getOfferOrderList", { orders: [card("A", "已报价")] });
  let taken = (_answer: unknown) => {};
  fake.apis.getCareFreeOrderList = vi.fn(() => new Promise((resolve) => (taken = resolve)));

  await store.dispatch("updateTaskOfferCard", { orderNo: "B" });
  // The hall is reloaded before the answer arrives.
  store.commit("SET_TASK_ORDERLISTS", { type: "grab", orders: [card("D"), card("A")] });
  taken({ data: { orders: [] } });

  await vi.waitFor(() => expect(store.state.task_orderLists.grab).toEqual([card("D")]));
  expect(store.state.task_orderLists.offer).toEqual([card("A", "已报价"), card("B")]);
  expect(store.state.clickedCurOrderNo).toBe("");
});

test.each([
  [[], true],
  [[{ title: "附加费申请", errMsg: "" }], true],
  [[{ title: "附加费申请", errMsg: "订单已结款" }], "订单已结款"],
])("decides whether extra fees are allowed after %j: %s", async (operations, outcome) => {
  answers("applyMoneyOperates", operations);
  const asked = (await start()).dispatch("getOrderIsCanApplyExtraFee", "A").then(() => true);
  expect(await asked.catch((reason) => reason)).toBe(outcome);
});
