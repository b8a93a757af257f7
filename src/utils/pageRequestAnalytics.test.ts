/*
 * Runs request trackers against a mocked `request` and reads the records posted through it. Only
 * the kit and the store are replaced, so masking, queueing and error classification are the real
 * ones. A failure is posted synchronously, while a success waits for fake time to advance.
 */
import { beforeEach, expect, test, vi } from "vitest";
import {
  resumePageRequestAnalytics,
  setPageRequestAnalyticsEnabled,
  startPageRequestAnalytics,
} from "./pageRequestAnalytics";
import { setPageRequestAnalyticsContextProvider } from "./pageRequestContext";
import { classifyNetworkError } from "./requestAnalytics/networkError";

const fake = vi.hoisted(() => ({ request: vi.fn(), state: { token: "s3cret", platformType: "app" } }));

vi.mock("@/kit", () => ({
  request: fake.request,
  phone: {
    system: { info: () => ({ platform: "android" }) },
    network: { type: async () => ({ networkType: "4g", isConnected: true }) },
  },
}));
vi.mock("@/store", () => ({ $store: { state: fake.state } }));

/**
 * Serves both as the answer to a recorded request and as the collector's reply.
 */
const accepted = { statusCode: 200, data: { success: true } };
const begin = (url: string) => startPageRequestAnalytics({ url, requestId: "request_1" });
const sent = () => fake.request.mock.calls.flatMap(([{ data }]) => data.events);

// The provider must return a visit, because without one no request is recorded.
beforeEach(() => {
  vi.useFakeTimers();
  setPageRequestAnalyticsEnabled("0");
  setPageRequestAnalyticsEnabled("1");
  setPageRequestAnalyticsContextProvider(() => ({ sessionId: "s", visitId: "v" }));
  fake.request.mockReset().mockResolvedValue(accepted);
});

test("records a request without secrets and with personal data masked", async () => {
  const data = {
    mobile: "13812345678",
    phone: "1234",
    newPswd: "s3cret",
    orderNo: "1",
    note: "x".repeat(600),
  };
  const tracker = startPageRequestAnalytics({
    url: "https://api.test/tvd/x?token=s3cret&a=1",
    method: "POST",
    data,
    requestId: "request_1",
  });
  // Eighteen texts of 500 characters each stay below the 512 at which `note` is cut, so the flag
  // comes from the list as a whole.
  tracker.success({ ...accepted, data: { success: true, list: "y".repeat(9000).match(/.{500}/g) } });
  await vi.advanceTimersByTimeAsync(3000);
  const [record] = sent();
  expect(record).toMatchObject({
    requestId: "request_1",
    apiPath: "/tvd/x",
    host: "api.test",
    requestQueryJson: '{"a":"1"}',
    businessSuccess: true,
    responseTruncated: true,
    clientTimeoutMs: 20000,
  });
  // A long number keeps two digits at each end, a short one none, and the password field is
  // dropped entirely.
  expect(JSON.parse(record.requestBodyJson)).toEqual({
    mobile: "13****78",
    phone: "****",
    orderNo: "1",
    note: "x".repeat(512),
  });
});

// An excluded request still gets a working tracker, so `fail` can be called on it. Status 200 with
// `success: false` counts as a failure.
test("sends a refusal at once, and never records sign-ins and uploads", async () => {
  for (const path of ["/tvd/wxuser/login", "/tvd/wxupload/oss"]) {
    begin(path).fail({});
  }
  begin("/tvd/x").success({
    statusCode: 200,
    data: { success: false, msg: "满了" },
  });
  expect(sent()).toMatchObject([{ apiPath: "/tvd/x", sampleReason: "failure", errorMessage: "满了" }]);
});

// The attempts come at 0, 6000 and 18000 ms. After the third, even a new failure sends nothing
// until the resume.
test("stops sending to a failing collector until the app returns to the front", async () => {
  const fail = () => begin("/tvd/x").fail({ errMsg: "request:fail" });
  fake.request.mockRejectedValue({});
  fail();
  await vi.advanceTimersByTimeAsync(5999);
  expect(fake.request).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(1 + 12000);
  expect(fake.request).toHaveBeenCalledTimes(3);
  fail();
  await vi.advanceTimersByTimeAsync(60000);
  expect(fake.request).toHaveBeenCalledTimes(3);
  resumePageRequestAnalytics();
  fail();
  expect(fake.request).toHaveBeenCalledTimes(4);
});

// The rows fix the precedence: a known network code beats the word "timeout", SSL beats the
// missing status, and a timeout beats an abort.
test.each([
  ["request:fail -1009 timeout", "network_unreachable", "connect", false],
  ["request:fail statusCode:-1 SSL handshake", "ssl_error", "tls", true],
  ["request:fail abort statusCode:-1 timeout", "timeout", "connect_or_receive", true],
  ["request:fail", "request_failed", "unknown", false],
])("classifies %s as %s", (text, errorType, errorPhase, noResponse) => {
  expect(classifyNetworkError(text)).toEqual({ errorType, errorPhase, noResponse });
});
