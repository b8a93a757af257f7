import { $AppEntryController } from "@/common/appEntryController";
import { sendError } from "@/common/errorHandler";
import { deepCopy, toast } from "@/common/utils";
import { $mConfig } from "@/config/index.config";
import { hideLoading, reportProgramError } from "@/kit";
import { $store } from "@/store";
import { sanitizeValue } from "@/utils/requestAnalytics/payload";
import { noteConnection } from "./connection";
import type { RequestConfig } from "./endpoint";
import { LOGIN_EXPIRED, NOT_REGISTERED } from "./errorCodes";
import { failureText, networkErrorText } from "./failureText";
import { readFlags } from "./flags";
import { asReported } from "./reportedFailure";
import type { ApiResponse, RequestFailure, ServerRecord } from "./types";

/** The options of a request, completed with defaults and session headers. */
export interface RequestOptions extends RequestConfig {
  timeout: number;
  baseURL: string;
  headers: Record<string, string>;
  data: Record<string, unknown>;
}

/** The options of one attempt, with what the handling of its answer and the reports need. */
export interface AttemptOptions extends RequestOptions {
  /** The attempt's full address. */
  allPath: string;
  method: string;
  /** Value of `X-Client-Request-ID`. */
  requestId: string;
}

/** Why a request failed before its answer could be read. */
export interface ErrorInfo {
  errMsg: string;
  /** The HTTP status; 0 or less if no answer arrived. */
  statusCode: number;
  errorCode: string;
}

const ERROR_LOG_PATH = "/goApi/v1/web/logErr";

/** The app starts with these operations, so their failures are reported separately. */
const START_UP_CHECKS = ["validateToken", "getAppNewVersion"];

export const defaultConfig = {
  showFailToast: true,
  loading: false,
  isRes: true,
  timeout: 20000,
  withCredentials: true,
  headers: {
    accept: "application/json, text/javascript, */*; q=0.01",
    "Content-Type": "application/x-www-form-urlencoded;charset=utf-8",
    "X-requested-With": "XMLHttpRequest",
  },
};

export function setConfig(config: RequestConfig = {}): RequestOptions {
  return {
    ...defaultConfig,
    ...config,
    baseURL: hostOf(config),
    data: commonFieldsOf(config),
    headers: headersOf(config),
  };
}

/** Returns the host of a request, and puts the app's own host into the store as `urlPath`. */
export function hostOf(config: RequestConfig = {}): string {
  const { baseAppUrl } = $mConfig;
  if ($store.state.urlPath !== baseAppUrl) $store.commit("SET_PATH", baseAppUrl);
  return config.baseUrl || baseAppUrl;
}

/** Returns the fields that every request sends unless the caller overrides them. */
export function commonFieldsOf({ data, removeIsApp }: RequestConfig): Record<string, unknown> {
  return data ?? (removeIsApp ? {} : { isApp: "1" });
}

export function headersOf({ header }: RequestConfig): Record<string, string> {
  const { platformType } = $store.state;
  if (!platformType) {
    // Set the platform before sending the report: the report is a request too, and would report itself again.
    $store.commit("SET_PLATFORMTYPE", "app");
    sendError({ msg: "客户端类型无法识别", platformType });
  }
  const { state } = $store;
  return {
    ...defaultConfig.headers,
    clientFrom: state.platformType,
    qlvnAppToken: state.token || "",
    qlvnAppCid: state.appCid || "",
    qlvnAppVersion: state.appVersion || "",
    ...header,
  };
}

/** Returns the content of a request or answer for a report, with personal data masked; empty if it is private. */
export const reportable = (content: unknown, { requestAnalyticsPayload }: RequestConfig) =>
  requestAnalyticsPayload === "none" ? {} : sanitizeValue(content);

/** Turns an answer of any HTTP status into the result for the caller, or throws the failure. */
export function setResponseSuccessCallBack(
  answer: { statusCode: number; data: unknown; header?: unknown },
  options: AttemptOptions,
  body: object,
): unknown {
  // The answer to a GET request can come from the phone's cache.
  if (options.method === "POST") noteConnection(true);
  if (answer.statusCode === 200) return settleEnvelope(answer.data, options, body);

  const { allPath, headers } = options;
  for (const check of START_UP_CHECKS.filter((name) => allPath.includes(name))) {
    sendError({
      msg: `${check}接口请求报错`,
      config: { apiUrl: allPath, header: headers },
      errorInfo: answer,
    });
  }
  hideLoading();
  throw uselessAnswer(`HTTP ${answer.statusCode}`, answer);
}

const uselessAnswer = (reason: string, { statusCode, data }: { statusCode: number; data: unknown }) =>
  asReported<RequestFailure>({
    errMsg: `request:fail ${reason}`,
    statusCode: Number(statusCode) || 0,
    noResponse: false,
    isNetworkFailure: false,
    errorCode: "",
    data,
  });

/**
 * Reads the answer to a successful HTTP request: returns the whole `ApiResponse`, or only its `data` if `isRes` is
 * false. Throws if the server refused the request.
 */
export function settleEnvelope(received: unknown, options: AttemptOptions, body: object): unknown {
  if (options.loading) hideLoading();
  // An answer without `success` counts as a refusal: a proxy or a Wi-Fi network's sign-in page may send HTML or nothing.
  const envelope = readFlags((received ?? {}) as Partial<ApiResponse>);
  if (!envelope.success) {
    refuse(envelope, options, body);
    throw asReported(received, options.showFailToast ? "unshown" : "shown");
  }
  if (envelope.data) keepSession(envelope.data, options);
  // The servers send null if there is no data, but callers expect a record.
  else envelope.data = {};
  const { needs } = options;
  if (needs && !(needs === true ? Object.keys(envelope.data).length : envelope.data[needs])) {
    throw uselessAnswer(`without ${needs === true ? "content" : needs}`, { statusCode: 200, data: received });
  }
  return options.isRes === false ? deepCopy(envelope.data) : envelope;
}

/** Returns whether the request belongs to the current session. Late answers to an earlier one must not change it. */
const isOfCurrentSession = ({ headers }: AttemptOptions) => $store.state.token === headers.qlvnAppToken;

function keepSession({ loginInfo }: ServerRecord, options: AttemptOptions) {
  const isNewSession = Boolean(Number(loginInfo?.status));
  const isSignedIn = isNewSession || isOfCurrentSession(options);
  if (isSignedIn && !$store.state.login) $store.commit("SET_LOGIN", true);
  if (!isNewSession) return;
  $store.commit("SET_TOKEN", loginInfo.token);
  dispatchQuietly("getAppCommonConfig");
  dispatchQuietly("getOrderConfig");
}

function refuse(envelope: Partial<ApiResponse>, options: AttemptOptions, body: object) {
  const { allPath, headers } = options;
  const { msg, errorCode } = envelope;
  // Do not report failures of the error log itself: the report would only fail again.
  if (!allPath.includes(ERROR_LOG_PATH)) {
    const errorInfo = { ...envelope, data: reportable(envelope.data, options) };
    const resData = reportable(body, options);
    sendError({ msg, config: { apiUrl: allPath, header: headers }, errorInfo, resData });
  }
  const endsSession = errorCode === NOT_REGISTERED || errorCode === LOGIN_EXPIRED;
  if (!endsSession || !isOfCurrentSession(options)) return;

  // Show the message here, because the caller's page closes. Without a session only the server's own message is shown:
  // the app also sends requests when it starts, before the engineer has signed in.
  if (headers.qlvnAppToken || (msg && options.showFailToast)) toast(failureText(envelope));
  endSession(errorCode);
}

function endSession(errorCode: typeof NOT_REGISTERED | typeof LOGIN_EXPIRED) {
  $store.commit("SET_LOGIN", false);
  if (errorCode === NOT_REGISTERED) return dispatchQuietly("goReg");
  $store.commit("SET_CLICKEDOFFERORDERLIST_INIT");
  if ($store.state.platformType === "wx") $AppEntryController.h5WxLogin();
  else dispatchQuietly("reLogin");
}

/** Runs a store action in the background; a failure is only logged. */
function dispatchQuietly(action: "getAppCommonConfig" | "getOrderConfig" | "goReg" | "reLogin") {
  $store.dispatch(action).catch(reportProgramError);
}

/** Reports a network failure or an HTTP error to the error log, and returns what the caller has to throw. */
export function setResponseErrorCallBack(
  error: ErrorInfo,
  options: AttemptOptions,
  body: object,
): RequestFailure {
  hideLoading();
  const errMsg = error.errMsg || "network_error";
  const statusCode = Number(error.statusCode) || 0;
  const noResponse = statusCode <= 0;
  if (noResponse) noteConnection(false);
  const { method, timeout, requestId } = options;

  if (!options.hideNetError) {
    const errorInfo = { errMsg, statusCode, noResponse, method, timeout, requestId };
    const resData = reportable(body, options);
    sendError({ msg: "网络请求失败", config: options.allPath, errorInfo, resData });
  }
  if (options.showNetErrorToast) toast(networkErrorText(errMsg, noResponse));
  return asReported({ errMsg, statusCode, noResponse, isNetworkFailure: true, errorCode: error.errorCode });
}
