import { toReportJson } from "@/common/secretKeys";
import { frontendSetPoint } from "./frontendSetPoint";

export const API_RETRY_POINT_TYPE = "apiRequestRetry";
export const MAX_RESPONSE_LENGTH = 2000;

/** Retries of analytics requests are not reported: the reports would cause more of them. */
const ANALYTICS_PATHS = /pointSetForAppnew|pointUserSetForAppnew|pageAnalyticsBatchForAppnew/i;

/** Why and to which address a request is sent again. */
export interface RetryContext {
  retryReason: string;
  retryReasonStatusCode: number;
  retryApi: string;
  originalApi: string;
  retryMode: number;
}

interface RetryOutcome extends RetryContext {
  retryNetStatus: "success" | "fail";
  retryStatusCode: number;
  retryErrMsg: string;
  retryResponse: unknown;
}

export function reportApiRetrySuccess(retry: RetryContext, answer: { statusCode: number; data: unknown }) {
  reportApiRetryPoint({
    ...retry,
    retryNetStatus: "success",
    retryStatusCode: answer.statusCode || 0,
    retryErrMsg: "",
    retryResponse: answer.data,
  });
}

export function reportApiRetryFail(
  retry: RetryContext,
  error: { errMsg: string; statusCode: number },
  data: unknown,
) {
  reportApiRetryPoint({
    ...retry,
    retryNetStatus: "fail",
    retryStatusCode: error.statusCode,
    retryErrMsg: error.errMsg,
    retryResponse: data,
  });
}

export function reportApiRetryPoint(outcome: RetryOutcome) {
  if (ANALYTICS_PATHS.test(outcome.retryApi)) return;
  frontendSetPoint({
    type: API_RETRY_POINT_TYPE,
    remark: `接口重试·模式${outcome.retryMode}·${outcome.retryNetStatus === "success" ? "成功" : "失败"}`,
    pointData: { ...outcome, retryResponse: responseText(outcome.retryResponse) },
  });
}

function responseText(response: unknown): string {
  if (response == null) return "";
  const text = typeof response === "string" ? response : jsonText(response);
  if (text.length <= MAX_RESPONSE_LENGTH) return text;
  return `${text.slice(0, MAX_RESPONSE_LENGTH)}...[已截断，共${text.length}字符]`;
}

function jsonText(response: unknown): string {
  try {
    return toReportJson(response);
  } catch {
    return "[无法序列化的响应]";
  }
}
