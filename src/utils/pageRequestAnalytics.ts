// Records requests for the analytics: their duration, result, and (masked) content.
import type { RequestConfig } from "@/apis/endpoint";
import type { ServerRecord } from "@/apis/types";
import { $store } from "@/store";
import { analyticsId } from "./analyticsId";
import { resolvePageRequestAnalyticsContext, type PageRequestContext } from "./pageRequestContext";
import { getDeviceInfo, type DeviceInfo } from "./requestAnalytics/device";
import { classifyNetworkError } from "./requestAnalytics/networkError";
import { parseAddress, type Payload, serializePayload } from "./requestAnalytics/payload";
import { isRequestAnalyticsEnabled, queueRecord, requestAnalyticsGeneration } from "./requestAnalytics/queue";

export { resumePageRequestAnalytics, setPageRequestAnalyticsEnabled } from "./requestAnalytics/queue";

const SCHEMA_VERSION = 2;
/**
 * Applies only to the policy "sample": about one success in twenty keeps its content.
 */
const SUCCESS_PAYLOAD_SAMPLE_RATE = 0.05;
const DEFAULT_TIMEOUT_MS = 20_000;

/** Requests that are not recorded: sign-ins and uploads are private, and the analytics must not record themselves. */
const EXCLUDED_PATHS = new RegExp(
  [
    "appnewSomeControlConfig",
    "pointUserSetForAppnew",
    "pageAnalyticsBatchForAppnew",
    "pageRequestAnalyticsBatchForAppnew",
    "logErr",
    "backendLog",
    "validateToken",
    "login",
    "captcha",
    "verifyCode",
    "smsCode",
    "upload",
    "/oss(?:/|$)",
  ].join("|"),
  "i",
);

interface Request {
  url: string;
  method?: string;
  data?: unknown;
  /** The value of the header `X-Client-Request-ID`. */
  requestId: string;
}

/**
 * `attemptNo` counts from 1, so the first attempt is recorded with a `retryCount` of 0.
 */
type TrackerConfig = Pick<RequestConfig, "requestAnalytics" | "requestAnalyticsPayload" | "timeout"> & {
  attemptNo?: number;
};

/**
 * A missing or zero `statusCode` is recorded as status 0, which counts as a failure.
 */
interface Answer {
  statusCode: number;
  data?: unknown;
  header?: unknown;
}

/**
 * The first call of either method ends the measurement and later calls do nothing. One of them
 * must be called, or the request stays in the concurrent count.
 */
export interface RequestTracker {
  success(answer: Answer): void;
  fail(failure: unknown): void;
}

/**
 * Counts all running requests, including those that are not recorded. The peak is never lowered,
 * so it covers the whole time since the module was loaded.
 */
let concurrentRequestCount = 0;
let peakConcurrentRequestCount = 0;

/** Starts measuring one attempt to send a request. Call `success` or `fail` when it ends. */
export function startPageRequestAnalytics(request: Request, config: TrackerConfig = {}): RequestTracker {
  concurrentRequestCount += 1;
  peakConcurrentRequestCount = Math.max(peakConcurrentRequestCount, concurrentRequestCount);
  // Runs after the count is raised, so a request that runs alone records a concurrent count of 1.
  const start = quietly(() => begin(request, config));

  let ended = false;
  const end = (finish: (start: Start) => void) => {
    if (ended) return;
    ended = true;
    // Lowered before the checks below, because the count was also raised for requests that have no
    // `start`.
    concurrentRequestCount -= 1;
    // Drops the record if the analytics are off by now, or if the generation has changed since the
    // request began, even when they are on again.
    if (start && isRequestAnalyticsEnabled() && start.generation === requestAnalyticsGeneration()) {
      quietly(() => finish(start));
    }
  };
  return {
    success: (answer) => end((begun) => record(begun, { answer })),
    // The empty object keeps `failure` truthy, so `fail(undefined)` is still recorded as a
    // failure, with the text "network_error".
    fail: (failure) => end((begun) => record(begun, { failure: (failure ?? {}) as ServerRecord })),
  };
}

/** Runs a step without ever throwing: analytics must not disturb a request. */
function quietly<Result>(run: () => Result): Result | undefined {
  // If `begin` throws, the result is the same as for an excluded request: the tracker works but
  // records nothing.
  try {
    return run();
  } catch {
    return undefined;
  }
}

/**
 * What is known when the request begins. Page, network and data may change before the answer
 * arrives, so they are captured and serialized here rather than at the end.
 */
interface Start {
  generation: number;
  requestId: string;
  eventId: string;
  startedAt: number;
  method: string;
  host: string;
  path: string;
  query: Payload;
  body: Payload;
  page: PageRequestContext;
  device: DeviceInfo;
  policy: NonNullable<RequestConfig["requestAnalyticsPayload"]>;
  inSample: boolean;
  timeout: number;
  attemptNo: number;
  concurrentCount: number;
}

/**
 * Returns undefined for a request that must not be recorded. These checks come before the
 * serialization, so a skipped request costs little.
 */
function begin(
  { url, method = "GET", data = {}, requestId }: Request,
  config: TrackerConfig,
): Start | undefined {
  if (!isRequestAnalyticsEnabled() || config.requestAnalytics === false) return undefined;
  const { host, path, query } = parseAddress(url);
  // The pattern matches anywhere in the path and ignores case, so a new endpoint whose path merely
  // contains "login" or "upload" is left out too.
  if (!path || EXCLUDED_PATHS.test(path)) return undefined;
  const page = resolvePageRequestAnalyticsContext();
  if (!page) return undefined;

  // The data of a GET is recorded as part of the query and its body stays empty. On equal names
  // the data wins: `?a=1` with `{ a: 2 }` is recorded as 2.
  const isGet = method.toUpperCase() === "GET";
  const { timeout = 0, attemptNo = 1 } = config;
  // A timeout of 0, a negative or an infinite one becomes 20000 ms, and an attempt number of 0
  // becomes 1. The sample is drawn now, but it matters only if the request succeeds.
  return {
    generation: requestAnalyticsGeneration(),
    requestId,
    eventId: analyticsId("request_event"),
    startedAt: Date.now(),
    method: method.toUpperCase(),
    host,
    path,
    query: serializePayload(isGet ? { ...query, ...(data as object) } : query),
    body: serializePayload(isGet ? {} : data),
    page,
    device: getDeviceInfo(),
    policy: config.requestAnalyticsPayload ?? "always",
    inSample: Math.random() < SUCCESS_PAYLOAD_SAMPLE_RATE,
    timeout: Number.isFinite(timeout) && timeout > 0 ? Math.round(timeout) : DEFAULT_TIMEOUT_MS,
    attemptNo: attemptNo > 0 ? Math.round(attemptNo) : 1,
    concurrentCount: concurrentRequestCount,
  };
}

/** Queues the record of a finished request. The collector determines the field names. */
function record(start: Start, { answer, failure }: { answer?: Answer; failure?: ServerRecord }) {
  const { query, body, page, device, policy, attemptNo } = start;
  const completedAt = Date.now();
  const payload = answer?.data ?? failure ?? {};
  // An answer in plain text has no fields, so its status alone decides whether it succeeded.
  const fields = (typeof payload === "object" ? payload : {}) as ServerRecord;
  const httpStatus = Number(answer?.statusCode) || 0;
  // Status 200 with `success: false` fails, while 200 without that field succeeds. A request
  // without an answer has status 0 and fails as well.
  const failed = Boolean(failure) || httpStatus < 200 || httpStatus > 299 || fields.success === false;

  const failureText = failure ? String(failure.errMsg || "network_error").slice(0, 256) : "";
  // Only a request that ended through `fail` is classified. An answer with status 500 is a failure
  // too, but its network error fields stay empty.
  const error = failure
    ? classifyNetworkError(failureText)
    : { errorType: "", errorPhase: "", noResponse: false };
  const timedOut = error.errorType === "timeout";

  // "always" keeps the content and "none" drops it even for failures. Every other policy keeps it
  // for failures, and "sample" also for the successes that were drawn.
  const hasPayload =
    policy === "always" || (policy !== "none" && (failed || (policy === "sample" && start.inSample)));
  const success = policy === "always" ? "success_full" : hasPayload ? "success_sampled" : "success_metadata";
  // Serialized even if the content is left out, because the size and the truncation flag are
  // recorded in any case.
  const response = serializePayload(payload);
  // The network is looked up again only after a failure, so a success never reports a change. If
  // the new lookup gives no type, the one from the start is used.
  const networkTypeEnd = (failed && getDeviceInfo(true).networkType) || device.networkType;

  // The second argument lets the queue send a failure at once instead of waiting for the next
  // batch.
  queueRecord(
    {
      schemaVersion: SCHEMA_VERSION,
      eventId: start.eventId,
      requestId: start.requestId,
      sessionId: page.sessionId,
      visitId: page.visitId,
      method: start.method,
      apiPath: start.path,
      host: start.host,
      requestQueryJson: hasPayload ? query.json : "{}",
      requestBodyJson: hasPayload ? body.json : "{}",
      responseBodyJson: hasPayload ? response.json : "{}",
      httpStatus,
      businessSuccess: !failed,
      errorCode: String(fields.errorCode ?? ""),
      errorMessage: String(fields.msg || fields.errMsg || "").slice(0, 1024),
      networkErrorType: failureText,
      durationMs: Math.max(completedAt - start.startedAt, 0),
      requestSizeBytes: query.size + body.size,
      responseSizeBytes: response.size,
      requestTruncated: query.truncated || body.truncated,
      responseTruncated: response.truncated,
      payloadPolicy: policy,
      sampleReason: failed ? "failure" : success,
      traceId: traceIdOf(answer?.header),
      startedAt: new Date(start.startedAt).toISOString(),
      completedAt: new Date(completedAt).toISOString(),
      pageKey: page.pageKey ?? "",
      pageName: page.pageName ?? "",
      networkType: device.networkType,
      networkTypeEnd,
      networkChanged: Boolean(device.networkType && networkTypeEnd && device.networkType !== networkTypeEnd),
      // Always empty, because the phone does not provide the network operator.
      operator: "",
      platform: device.platform,
      system: device.system,
      osName: device.osName,
      osVersion: device.osVersion,
      brand: device.brand,
      model: device.model,
      deviceType: device.deviceType,
      uniPlatform: device.platform,
      appVersion: device.appVersion,
      clientTimeoutMs: start.timeout,
      concurrentCount: start.concurrentCount,
      peakConcurrentCount: peakConcurrentRequestCount,
      ...error,
      clientTimedOut: timedOut,
      timeoutMs: timedOut ? start.timeout : 0,
      retryCount: attemptNo - 1,
      attemptNo,
      requestHeadersJson: hasPayload ? sessionFlags() : "{}",
    },
    failed,
  );
}

/** Returns the client's type and version, and whether it has a token, as JSON text. The token itself is left out. */
function sessionFlags(): string {
  // `appCid` is reduced to 1 or 0 like the token, so its value does not reach the record.
  const { platformType, token, appVersion, appCid } = $store.state;
  return JSON.stringify({
    clientFrom: platformType || "",
    hasToken: token ? 1 : 0,
    appVersion: appVersion || "",
    appCid: appCid ? 1 : 0,
  });
}

function traceIdOf(header: unknown): string {
  // The first matching header in the answer's own order wins, whichever of the three names it has.
  // Without a match the result is an empty text.
  const names = Object.entries((header ?? {}) as Record<string, unknown>);
  const found = names.find(([name]) => /^(x-trace-id|trace-id|x-request-id)$/i.test(name));
  return String(found?.[1] ?? "");
}
