import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { formateDate } from "@/common/utils/dates";
import { registerConfigGatePrefetch } from "@/utils/configGate";
import { isAnswerToRepeat, wasRefused } from "./failureText";
import { http } from "./http";
import { isReportedFailure, claimUnshown } from "./reportedFailure";

const fake = vi.hoisted(() => ({
  request: vi.fn(),
  mask: vi.fn(),
  toast: vi.fn(),
  goOtherPage: vi.fn(),
  commit: vi.fn(),
  dispatch: vi.fn(),
  staticError: vi.fn(),
  pointSetForAppnewApi: vi.fn(),
  state: {} as Record<string, unknown>,
}));

vi.mock("@/kit", async () => ({
  ...(await import("@/kit/failure")),
  request: fake.request,
  showLoading: () => fake.mask("shown"),
  hideLoading: () => fake.mask("hidden"),
  getCurrentPages: () => [{ route: "pages/login/login", options: { from: "home", token: "s3cret" } }],
  phone: {},
  storage: { get: () => "" },
}));
vi.mock("@/store", () => ({ $store: { state: fake.state, commit: fake.commit, dispatch: fake.dispatch } }));
vi.mock("@/apis", () => ({
  $apis: { staticError: fake.staticError, pointSetForAppnewApi: fake.pointSetForAppnewApi },
}));
vi.mock("@/common/utils", () => ({
  toast: fake.toast,
  goOtherPage: fake.goOtherPage,
  deepCopy: structuredClone,
}));
vi.mock("@/common/appEntryController", () => ({ $AppEntryController: {} }));

const HOST = "http://localhost:3000";
const answer = (data: unknown, statusCode = 200) => ({ statusCode, data, header: {} });
const timeout = { errMsg: "request:fail abort statusCode:-1 timeout", statusCode: -1 };
const names = (calls: unknown[][]) => calls.map(([name]) => name).filter((name) => name !== "SET_PATH");
const reports = () => fake.staticError.mock.calls.map(([{ msg }]) => JSON.parse(msg));

beforeEach(() => {
  vi.resetAllMocks();
  Object.assign(fake.state, {
    platformType: "app",
    token: "s3cret",
    urlPath: "",
    someControlConfigByGo: {},
    someControlConfigByGoAt: Date.now(),
  });
  fake.commit.mockImplementation((name: string, value: unknown) => {
    if (name === "SET_TOKEN") fake.state.token = value;
  });
  for (const call of [fake.dispatch, fake.staticError, fake.pointSetForAppnewApi]) call.mockResolvedValue({});
  vi.spyOn(console, "debug").mockImplementation(() => {});
});

afterEach(() => {
  registerConfigGatePrefetch();
  vi.useRealTimers();
});

const settle = (request: Promise<unknown>) =>
  request.then(
    (value) => ({ value }),
    (reason) => ({ reason }),
  );

const expired = { success: false, msg: "登录已过期", errorCode: 102 };
const unknownUser = { success: false, msg: "未注册", errorCode: 101 };
const signedIn = { success: true, data: { loginInfo: { status: 1, token: "new" } } };

test.each([
  {
    what: "a successful answer",
    got: answer({ success: true, data: {} }),
    value: { success: true, data: {} },
    store: ["SET_LOGIN"],
  },
  {
    what: "an answer without data",
    got: answer({ success: true, data: null }),
    value: { success: true, data: {} },
  },
  {
    what: "a successful sign-in",
    got: answer(signedIn),
    value: signedIn,
    store: ["SET_LOGIN", "SET_TOKEN", "getAppCommonConfig", "getOrderConfig"],
  },
  {
    what: "a refusal whose error code is a text",
    got: answer({ ...expired, errorCode: "102" }),
    reason: { errorCode: "102" },
    unshown: true,
  },
  {
    what: "an expired session",
    got: answer(expired),
    reason: expired,
    toast: "登录已过期",
    store: ["SET_LOGIN", "SET_CLICKEDOFFERORDERLIST_INIT", "reLogin"],
  },
  {
    what: "an expired session without a message",
    got: answer({ ...expired, msg: "" }),
    reason: { errorCode: 102 },
    toast: "登录已过期，请重新登录",
    store: ["SET_LOGIN", "SET_CLICKEDOFFERORDERLIST_INIT", "reLogin"],
  },
  {
    what: "an unknown user",
    got: answer(unknownUser),
    reason: unknownUser,
    toast: "未注册",
    store: ["SET_LOGIN", "goReg"],
  },
  { what: "the sign-in page of a Wi-Fi network", got: answer("<html>"), reason: "<html>" },
  {
    what: "HTTP status 500",
    got: answer("down", 500),
    reason: { errMsg: "request:fail HTTP 500", isNetworkFailure: false, data: "down" },
    reported: false,
  },
  {
    what: "a time-out",
    failed: timeout,
    reason: { errMsg: timeout.errMsg, statusCode: -1, noResponse: true, isNetworkFailure: true },
    toast: "网络连接超时，请检查网络后重试",
  },
  {
    what: "a missing connection",
    failed: { errMsg: "request:fail statusCode:-1 network error" },
    reason: { statusCode: -1, noResponse: true },
    toast: "网络异常，请检查网络后重试",
  },
])("handles $what: result, loading sign, session and error report", async (outcome) => {
  const {
    got,
    failed,
    value,
    reason,
    toast,
    unshown = false,
    store = [],
    reported = Boolean(reason),
  } = outcome;
  fake.request[failed ? "mockRejectedValue" : "mockResolvedValue"](failed ?? got);
  const result = await settle(http.POST("/tvd/x", {}, { loading: true, showNetErrorToast: true }));

  if (value) expect(result).toEqual({ value });
  else
    expect(result).toEqual({
      reason: typeof reason === "string" ? reason : expect.objectContaining(reason ?? {}),
    });
  expect(isReportedFailure("reason" in result && result.reason)).toBe(Boolean(reason));
  if (!store.length) expect(claimUnshown("reason" in result && result.reason)).toBe(unshown);
  expect(fake.mask.mock.calls).toEqual([["shown"], ["hidden"]]);
  expect(fake.toast.mock.calls).toEqual(toast ? [[toast]] : []);
  expect(names([...fake.commit.mock.calls, ...fake.dispatch.mock.calls])).toEqual(store);
  expect(reports()).toHaveLength(reported ? 1 : 0);
});

test.each([
  ["refusal", "new", expired],
  ["refusal", "", expired],
  ["refusal", "new", unknownUser],
  ["success", "", { success: true, data: {} }],
])("ignores a late %s from an earlier session (current token: %j)", async (_, token, late) => {
  fake.request.mockImplementation(async () => {
    fake.state.token = token;
    return answer(late);
  });
  await settle(http.POST("/tvd/x"));
  expect(names([...fake.commit.mock.calls, ...fake.dispatch.mock.calls])).toEqual([]);
  expect(fake.toast).not.toHaveBeenCalled();
});

test("says nothing about an expired session to somebody who has never signed in", async () => {
  fake.state.token = "";
  fake.request.mockResolvedValue(answer(expired));
  await settle(http.POST("/tvd/wxuser/validateToken", {}, { showFailToast: false }));
  expect(fake.toast).not.toHaveBeenCalled();
});

test("keeps the session when the server fails, even during the token check", async () => {
  fake.request.mockResolvedValue(answer("", 502));
  await settle(http.POST("/tvd/wxuser/validateToken"));
  expect(names([...fake.commit.mock.calls, ...fake.dispatch.mock.calls])).toEqual([]);
  expect(reports()[0].pointInfo.msg).toBe("validateToken接口请求报错");
});

test.each([
  ["/tvd/wxuser/login", { mobile: "13800000000", password: "s3cret", vCode: "s3cret" }],
  ["/tvd/appbill/setWithdrawPwd", { mobile: "13800000000", newPswd: "s3cret", confirmPswd: "s3cret" }],
])("reports a refused %s without passwords, tokens and the whole mobile number", async (path, body) => {
  fake.request.mockResolvedValue(
    answer({ success: false, msg: "错误", data: { token: "s3cret", phone: "13800000000" } }),
  );
  await settle(http.POST(path, body));
  const [{ msg }] = fake.staticError.mock.calls[0];
  expect(msg).not.toMatch(/s3cret|13800000000/);
  expect(JSON.parse(msg)).toMatchObject({
    path: "/pages/login/login?from=home",
    pointInfo: { msg: "错误", config: { header: { clientFrom: "app" } }, resData: { mobile: "13****00" } },
  });
});

test("holds requests until the control configuration arrives, for two seconds at most", async () => {
  vi.useFakeTimers();
  fake.request.mockResolvedValue(answer({ success: true }));
  const sentAfter = async (ms: number) => {
    await vi.advanceTimersByTimeAsync(ms);
    return fake.request.mock.calls.length;
  };

  registerConfigGatePrefetch(new Promise(() => {}));
  void http.GET("/goApi/v1/web/unAuth/appnewSomeControlConfig");
  expect(await sentAfter(0)).toBe(1);
  void http.POST("/tvd/slow");
  expect(await sentAfter(1999)).toBe(1);
  expect(await sentAfter(1)).toBe(2);

  registerConfigGatePrefetch(new Promise((_, reject) => setTimeout(reject, 300)));
  void http.POST("/tvd/failed");
  expect(await sentAfter(299)).toBe(2);
  expect(await sentAfter(1)).toBe(3);
  void http.POST("/tvd/settled");
  expect(await sentAfter(0)).toBe(4);
});

test("refreshes an old control configuration without delaying the request", async () => {
  fake.state.someControlConfigByGoAt = Date.now() - 30 * 60 * 1000;
  fake.dispatch.mockReturnValue(new Promise(() => {}));
  fake.request.mockResolvedValue(answer({ success: true }));
  await http.POST("/tvd/x");
  expect(fake.dispatch).toHaveBeenCalledExactlyOnceWith("getAppnewSomeControlConfig", { silent: true });
});

test("sends a listed request without an answer to the backup host once", async () => {
  fake.state.someControlConfigByGo = {
    timeoutRetry: { mode: 1, apiUrl2: "https://backup.test/", apis: "tvd/x" },
  };
  fake.request
    .mockRejectedValueOnce(timeout)
    .mockResolvedValueOnce(answer({ success: true, data: { token: "s3cret" } }));
  await expect(http.POST("/tvd/x", {}, { loading: true })).resolves.toMatchObject({ success: true });

  expect(fake.request.mock.calls.map(([{ url }]) => url)).toEqual([
    `${HOST}/tvd/x`,
    "https://backup.test/tvd/x",
  ]);
  // The first request may have arrived, so the servers must be able to recognise the repeat.
  const ids = fake.request.mock.calls.map(([{ header }]) => header["X-Client-Request-ID"]);
  expect(ids).toEqual([expect.stringMatching(/^request_/), ids[0]]);
  const [point] = fake.pointSetForAppnewApi.mock.calls[0];
  expect(point.remark).toBe("接口重试·模式1·成功");
  expect(JSON.parse(point.pointData)).toMatchObject({
    retryReason: timeout.errMsg,
    retryResponse: '{"success":true,"data":{}}',
  });

  fake.request.mockClear().mockRejectedValue(timeout);
  await settle(http.POST("/tvd/x", {}, { baseUrl: "https://other.test" }));
  expect(fake.request).toHaveBeenCalledTimes(1);
});

test.each([
  [1, timeout, true],
  [3, { ...timeout, errMsg: "request:fail unknown host" }, false],
])(
  "in mode %i, a refusal after the repeat leaves open whether the first request arrived: %s",
  async (mode, failure, isOpen) => {
    fake.state.someControlConfigByGo = {
      timeoutRetry: { mode, apiUrl2: "https://backup.test", apis: "tvd/x", dnsErrorKeywords: "unknown host" },
    };
    fake.request.mockRejectedValueOnce(failure).mockResolvedValueOnce(answer({ success: false, msg: "no" }));
    const refusal = await http.POST("/tvd/x").catch((reason: unknown) => reason);
    expect(refusal).toMatchObject({ msg: "no" });
    expect(isAnswerToRepeat(refusal)).toBe(isOpen);
  },
);

test("rejects with the answer to a repeat, also if that is the page of a proxy", async () => {
  fake.state.someControlConfigByGo = {
    timeoutRetry: { mode: 1, apiUrl2: "https://backup.test", apis: "tvd/x" },
  };
  fake.request.mockRejectedValueOnce(timeout).mockResolvedValueOnce(answer("<html>"));
  await expect(http.POST("/tvd/x")).rejects.toBe("<html>");
});

test("applies the options to what is sent and returned", async () => {
  fake.request.mockResolvedValue(answer({ success: true, data: { a: 1 } }));
  const json = { "Content-Type": "application/json" };
  await expect(http.POST("/tvd/x", { a: 1 }, { header: json, isRes: false })).resolves.toEqual({ a: 1 });
  await http.GET("/tvd/x", { a: 1 }, { removeIsApp: true });
  const [first, second] = fake.request.mock.calls.map(([call]) => call);
  expect(first).toMatchObject({
    data: { isApp: "1", a: 1 },
    header: { ...json, qlvnAppToken: "s3cret" },
    timeout: 20000,
  });
  expect(second.data).toEqual({ a: 1 });
});

test.each<[string, object | null, string | true, boolean]>([
  ["no data", null, "order", false],
  ["an empty record", {}, "order", false],
  ["the needed field", { order: { id: 1 } }, "order", true],
  ["no data, if any would do", null, true, false],
  ["a balance of 0, if any data would do", { balance: 0 }, true, true],
])(
  "fails without counting as refused if a success lacks what is needed: %s",
  async (_, data, needs, arrives) => {
    fake.request.mockResolvedValue(answer({ success: true, data }));
    const failure = await http.POST("/tvd/x", {}, { needs }).then(
      () => undefined,
      (reason: unknown) => reason,
    );
    expect([failure === undefined, wasRefused(failure)]).toEqual([arrives, false]);
  },
);

test("takes today's date from the servers, not from a phone with a wrong clock", async () => {
  const date = new Date("2020-01-05T00:00+08:00").toUTCString();
  fake.request.mockResolvedValue({ ...answer({ success: true }), header: { date } });
  await http.GET("/cached");
  expect(formateDate()).not.toBe("2020-01-05");
  await http.POST("/tvd/x");
  expect(formateDate()).toBe("2020-01-05");
});
