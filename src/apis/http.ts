import { roleSettled } from "@/common/pageRole";
import { setClock } from "@/common/utils/clock";
import { request, showLoading } from "@/kit";
import { analyticsId } from "@/utils/analyticsId";
import { waitConfigGate } from "@/utils/configGate";
import { refreshControlConfigIfStale } from "@/utils/configRefresh";
import { startPageRequestAnalytics } from "@/utils/pageRequestAnalytics";
import { reportApiRetryFail, reportApiRetrySuccess, type RetryContext } from "@/utils/retryPoint";
import type { RequestConfig } from "./endpoint";
import {
  type AttemptOptions,
  type ErrorInfo,
  reportable,
  type RequestOptions,
  setConfig,
  setResponseErrorCallBack,
  setResponseSuccessCallBack,
  hostOf,
} from "./httpConfig";
import { markAsAnswerToRepeat } from "./failureText";
import {
  isControlConfigApi,
  isRetryableRequestFail,
  noteAnswer,
  resolveTimeoutRetryPlan,
  type RetryPlan,
} from "./timeoutRetry";
import type { ApiResponse, ServerRecord } from "./types";

type Method = "GET" | "POST";

interface Call {
  /**
   * Lets the servers recognise a repeat, also one that a browser sends by itself because its connection was closed.
   */
  requestId: string;
  method: Method;
  body: Record<string, unknown>;
  options: RequestOptions;
  plan?: RetryPlan;
}

async function HTTP(
  method: Method,
  url: string,
  data: object = {},
  config: RequestConfig = {},
): Promise<unknown> {
  const options = setConfig(config);
  if (!isControlConfigApi(url)) {
    refreshControlConfigIfStale();
    await waitConfigGate();
  }
  if (!config.inAnyRole && !url.startsWith("/goApi/")) await roleSettled();
  const apiUrl = hostOf();
  const address = (config.baseUrl || apiUrl) + url;
  const plan = config.baseUrl ? undefined : resolveTimeoutRetryPlan(address, apiUrl, config);
  const call = {
    requestId: analyticsId("request"),
    method,
    body: { ...options.data, ...data },
    options,
    plan,
  };
  return send(call, plan?.firstUrl ?? address);
}

/** Makes one attempt. `retry` is set for the second one and says why the first one failed. */
async function send(call: Call, address: string, retry?: RetryContext): Promise<unknown> {
  const { requestId, method, body, options, plan } = call;
  if (options.loading) showLoading(options.loadingTitle || "数据请求中", false);

  const header = { ...options.headers, "X-Client-Request-ID": requestId };
  const tracker = startPageRequestAnalytics(
    { url: address, method, data: body, requestId },
    { ...options, attemptNo: retry ? 2 : 1 },
  );
  const attempt: AttemptOptions = { ...options, allPath: address, method, requestId };

  let answer;
  try {
    answer = await request({ url: address, method, data: body, header, timeout: options.timeout });
  } catch (failure) {
    tracker.fail(failure);
    const error = extractErrorInfo(failure);
    if (plan && !retry && isRetryableRequestFail(error, plan.retryableKeywords, plan.keywordOnly)) {
      return send(call, plan.fallbackUrl, {
        retryReason: error.errMsg,
        retryReasonStatusCode: error.statusCode,
        retryApi: plan.fallbackUrl,
        originalApi: address,
        retryMode: plan.mode,
      });
    }
    if (retry) reportApiRetryFail(retry, error, (failure as ServerRecord | undefined)?.data);
    throw setResponseErrorCallBack(error, attempt, body);
  }
  if (plan) noteAnswer(address);
  // Set the clock by answers to POST requests only: a GET answer can come from the cache, with an old date.
  if (method === "POST") setClock(answer.header);
  tracker.success(answer);
  if (retry) reportApiRetrySuccess(retry, { ...answer, data: reportable(answer.data, options) });
  try {
    return setResponseSuccessCallBack(answer, attempt, body);
  } catch (failure) {
    // With `keywordOnly` the first host was not found, so the first request cannot have arrived.
    if (retry && !plan?.keywordOnly) markAsAnswerToRepeat(failure);
    throw failure;
  }
}

/** Returns text, status and code of a failure. The status is in `statusCode`, in `data` or only in the text. */
export function extractErrorInfo(failure: unknown): ErrorInfo {
  const { errMsg, statusCode, errorCode, data } = (failure ?? {}) as ServerRecord;
  const text = String(errMsg ?? "");
  const inText = /status(?:code)?[:\s]+(-?\d+)/i.exec(text)?.[1];
  const status = Number(statusCode || data?.statusCode || inText || 0);
  return {
    errMsg: text,
    statusCode: Number.isFinite(status) ? status : 0,
    errorCode: String(errorCode || data?.errorCode || ""),
  };
}

/** Sends a request and resolves with the server's `ApiResponse`, or with a copy of its `data` if `isRes` is false. */
type Send = <Data = ServerRecord>(
  url: string,
  data?: object,
  config?: RequestConfig,
) => Promise<ApiResponse<Data>>;

const sender = (method: Method) => ((url, data, config) => HTTP(method, url, data, config)) as Send;

export const http = { GET: sender("GET"), POST: sender("POST"), POSTformdata: sender("POST") };
