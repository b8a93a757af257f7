import { isProgramError } from "@/kit";
import { LOGIN_EXPIRED } from "./errorCodes";
import type { ApiResponse, RequestFailure } from "./types";

/** Shown if a request failed without a message from the server, but not because of the network. */
export const SERVICE_FAILURE = "服务暂时不可用，请稍后重试";

export function networkErrorText(errMsg: string, noResponse: boolean): string {
  if (!/timeout/i.test(errMsg)) return "网络异常，请检查网络后重试";
  return noResponse ? "网络连接超时，请检查网络后重试" : "服务响应超时，请稍后重试";
}

/** Returns whether the server refused the request, and so changed nothing. Other failures may hide a change. */
export const wasRefused = (failure: unknown) =>
  (failure as Partial<ApiResponse> | undefined)?.success === false;

const answersToRepeats = new WeakSet<object>();

/** Marks the failure of a request that was sent again automatically, although the first one may have arrived. */
export function markAsAnswerToRepeat(failure: unknown) {
  // Anything else, such as the page of a proxy, doesn't count as a refusal anyway.
  if (wasRefused(failure)) answersToRepeats.add(failure as object);
}

/**
 * Returns whether a refusal only answers an automatic repeat. The servers may have refused the repeat because they had
 * already carried out the first request.
 */
export const isAnswerToRepeat = (failure: unknown) =>
  typeof failure === "object" && failure !== null && answersToRepeats.has(failure);

/** Returns the text that explains a failed request to the engineer: the server's message, if there is one. */
export function failureText(failure: unknown): string {
  if (isProgramError(failure)) return "页面出错了，请返回重试";
  const known = (failure ?? {}) as Partial<ApiResponse & Omit<RequestFailure, "errorCode">>;
  const { msg, errorCode, isNetworkFailure, errMsg = "", noResponse = true } = known;
  if (msg) return msg;
  if (errorCode === LOGIN_EXPIRED) return "登录已过期，请重新登录";
  return isNetworkFailure ? networkErrorText(errMsg, noResponse) : SERVICE_FAILURE;
}
