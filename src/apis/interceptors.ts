import { setClock } from "@/common/utils/clock";
import { hideLoading, request, showLoading } from "@/kit";
import { analyticsId } from "@/utils/analyticsId";
import type { RequestConfig } from "./endpoint";
import { setConfig, setResponseErrorCallBack, settleEnvelope } from "./httpConfig";
import { asReported } from "./reportedFailure";
import type { ApiResponse, ServerRecord } from "./types";

/** Sends a request like `http.ts`, but does not wait for the control configuration, retry, or record analytics. */
async function send(
  method: "GET" | "POST",
  path: string,
  params: object,
  config: RequestConfig,
): Promise<unknown> {
  const options = setConfig(config);
  const url = options.baseURL + path;
  const requestId = analyticsId("request");
  const attempt = { ...options, allPath: url, method, requestId };
  const body = { ...options.data, ...params };
  const { headers, timeout } = options;
  const header = { ...headers, "X-Client-Request-ID": requestId };
  let received: unknown;
  try {
    const answer = await request({ url, method, data: body, header, timeout, withCredentials: true });
    const { statusCode, data } = answer;
    if (method === "POST") setClock(answer.header);
    if (statusCode < 200 || statusCode > 299)
      throw { errMsg: `request:fail HTTP ${statusCode}`, statusCode, data };
    received = data;
  } catch (failure) {
    const { errMsg = "", statusCode = 0, errorCode = "" } = (failure ?? {}) as ServerRecord;
    setResponseErrorCallBack({ errMsg, statusCode, errorCode }, attempt, body);
    throw asReported(failure);
  }
  return settleEnvelope(received, attempt, body);
}

/** Paths of the running requests that show the loading sign. */
const loadingPaths: string[] = [];

export async function POST(
  path: string,
  params: object = {},
  config: RequestConfig = {},
): Promise<ApiResponse> {
  if (config.loading) {
    loadingPaths.push(path);
    showLoading(config.loadingTitle || "数据请求中", false);
  }
  try {
    return (await send("POST", path, params, config)) as ApiResponse;
  } finally {
    const index = loadingPaths.indexOf(path);
    if (index >= 0) loadingPaths.splice(index, 1);
    if (index >= 0 && !loadingPaths.length) hideLoading();
  }
}

export async function GET(
  path: string,
  params: object = {},
  config: RequestConfig = {},
): Promise<ApiResponse> {
  return (await send("GET", path, params, config)) as ApiResponse;
}
