import { expect, test, vi } from "vitest";
import {
  isRetryableRequestFail,
  normalizeTimeoutRetryConfig,
  noteAnswer,
  resolveTimeoutRetryPlan,
} from "./timeoutRetry";

const state = vi.hoisted(() => ({ someControlConfigByGo: {} as Record<string, unknown> }));
vi.mock("@/store", () => ({ $store: { state } }));

const MAIN = "https://main.test";
const BACKUP = "https://backup.test";
const listed = "/tvd/appuser/getServiceCreditScoreInfo?a=1";
const unlisted = "/tvd/appuser/getProfile";
const control = "/goApi/v1/web/unAuth/appnewSomeControlConfig";

test.each([
  { mode: 0, path: listed, order: undefined },
  { mode: 1, path: listed, order: [MAIN, BACKUP] },
  { mode: 1, path: unlisted, order: undefined },
  { mode: " 2 ", path: listed, order: [BACKUP, MAIN] },
  { mode: 3, path: unlisted, order: [MAIN, BACKUP] },
  { mode: 4, path: unlisted, order: [BACKUP, MAIN] },
  { mode: 4, path: control, order: undefined },
  { mode: 4, path: unlisted, apiUrl2: MAIN, order: undefined },
  { mode: 4, path: unlisted, apiUrl2: "backup.test", order: undefined },
  { mode: "05", path: unlisted, order: undefined },
])("mode $mode sends $path to $order", ({ mode, path, apiUrl2 = `${BACKUP}//`, order }) => {
  const apis = "ServiceCreditScoreInfo,\n appuser/getServiceCreditScoreInfo;;";
  state.someControlConfigByGo = { timeoutRetry: { mode, apiUrl2, apis } };
  const plan = resolveTimeoutRetryPlan(MAIN + path, MAIN);
  expect(plan && [plan.firstUrl, plan.fallbackUrl]).toEqual(order?.map((host) => host + path));
});

test.each([
  [true, "request:fail timeout", false],
  [true, "request:fail Unable to resolve host", true],
  [false, "request:fail timeout", true],
])("if a request moves money (%s), sends it again after %s: %s", (movesMoney, errMsg, isSentAgain) => {
  const dnsErrorKeywords = ["unable to resolve host"];
  state.someControlConfigByGo = { timeoutRetry: { mode: 4, apiUrl2: BACKUP, dnsErrorKeywords } };
  const plan = resolveTimeoutRetryPlan(MAIN + unlisted, MAIN, { movesMoney });
  const { retryableKeywords, keywordOnly } = plan ?? {};
  expect(isRetryableRequestFail({ errMsg, statusCode: 0 }, retryableKeywords, keywordOnly)).toBe(isSentAgain);
});

test.each([
  { mode: 4, movesMoney: true, answering: MAIN, first: MAIN },
  { mode: 4, movesMoney: true, answering: BACKUP, first: BACKUP },
  { mode: 4, movesMoney: false, answering: MAIN, first: BACKUP },
  { mode: 1, movesMoney: true, answering: BACKUP, first: BACKUP },
  { mode: 1, movesMoney: false, answering: BACKUP, first: MAIN },
])(
  "while $answering answers, mode $mode sends a request to $first first (moves money: $movesMoney)",
  ({ mode, movesMoney, answering, first }) => {
    state.someControlConfigByGo = { timeoutRetry: { mode, apiUrl2: BACKUP, apis: [listed] } };
    noteAnswer(`${answering}/tvd/appbill/billDetail`);
    expect(resolveTimeoutRetryPlan(MAIN + listed, MAIN, { movesMoney })?.firstUrl).toBe(first + listed);
  },
);

test("matches a listed name only with whole parts of a path", () => {
  state.someControlConfigByGo = {
    timeoutRetry: { mode: 1, apiUrl2: BACKUP, apis: ["ServiceCreditScoreInfo"] },
  };
  expect(resolveTimeoutRetryPlan(MAIN + listed, MAIN)).toBeUndefined();
  expect(normalizeTimeoutRetryConfig(undefined)).toMatchObject({ mode: 0, apiUrl2: "", apis: [] });
});

test.each([
  ["request:fail abort", 0, [], false, false],
  ["request:fail abort statusCode:-1 timeout", -1, [], false, true],
  ["request:fail abort statusCode:-1 timeout", -1, [], true, false],
  ["request:fail Unknown Host", 0, [" unknown host"], true, true],
  ["request:fail url not in domain list", 0, [], false, false],
  ["request:fail timeout", 502, ["timeout"], false, false],
])(
  "after %s with status %d, keywords %j and keywordOnly %s, retries: %s",
  (errMsg, statusCode, keywords, keywordOnly, retryable) => {
    expect(isRetryableRequestFail({ errMsg, statusCode }, keywords, keywordOnly)).toBe(retryable);
  },
);
