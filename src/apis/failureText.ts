import type { ApiResponse, RequestFailure } from "./types";

/** The server answered, but not as it should. */
export const SERVICE_FAILURE = "服务暂时不可用，请稍后重试";

export function networkErrorText(errMsg: string, noResponse: boolean): string {
  if (!/timeout/i.test(errMsg)) return "网络异常，请检查网络后重试";
  return noResponse ? "网络连接超时，请检查网络后重试" : "服务响应超时，请稍后重试";
}

/** What to tell the user of a failed request: the server's own words where it has some. */
export function failureText(failure: unknown): string {
  const known = (failure ?? {}) as Partial<ApiResponse & RequestFailure>;
  const { msg, isNetworkFailure, errMsg = "", noResponse = true } = known;
  if (msg) return msg;
  return isNetworkFailure ? networkErrorText(errMsg, noResponse) : SERVICE_FAILURE;
}
