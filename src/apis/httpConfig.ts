import { $AppEntryController } from "@/common/appEntryController";
import { sendError } from "@/common/errorHandler";
import { deepCopy, toast } from "@/common/utils";
import { $mConfig } from "@/config/index.config";
import { hideLoading, reportProgramError } from "@/kit";
import { $store } from "@/store";
import type { RequestConfig } from "./endpoint";
import { LOGIN_EXPIRED, NOT_REGISTERED } from "./errorCodes";
import { failureText, networkErrorText } from "./failureText";
import { asReported } from "./reportedFailure";
import type { ApiResponse, RequestFailure, ServerRecord } from "./types";

/** One request's options with the defaults and the session headers laid under them. */
export interface RequestOptions extends RequestConfig {
  timeout: number;
  baseURL: string;
  headers: Record<string, string>;
  data: Record<string, unknown>;
}

/** What one attempt adds for the answer handling and the reports. */
export interface AttemptOptions extends RequestOptions {
  /** The attempt's full address. */
  allPath: string;
  method: string;
  /** Value of `X-Client-Request-ID`. */
  requestId: string;
}

/** What is known of a request that got no answer. */
export interface ErrorInfo {
  errMsg: string;
  statusCode: number;
  errorCode: string;
}

const ERROR_LOG_PATH = "/goApi/v1/web/logErr";

/** Failures of these are worth a report of their own: the app starts with them. */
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

/** The host of a request. The store keeps the app's own one for everybody who asks for it. */
export function hostOf(config: RequestConfig = {}): string {
  const { baseAppUrl } = $mConfig;
  if ($store.state.urlPath !== baseAppUrl) $store.commit("SET_PATH", baseAppUrl);
  return config.baseUrl || baseAppUrl;
}

/** The fields that go under those of the call. */
export function commonFieldsOf({ data, removeIsApp }: RequestConfig): Record<string, unknown> {
  return data ?? (removeIsApp ? {} : { isApp: "1" });
}

export function headersOf({ header }: RequestConfig): Record<string, string> {
  const { platformType } = $store.state;
  if (!platformType) {
    // Set first: the report is a request too and would find it empty again.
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

/** What was sent or answered, as far as reports may have it. */
export const reportable = (content: unknown, { requestAnalyticsPayload }: RequestConfig) =>
  requestAnalyticsPayload === "none" ? {} : content;

/** Takes an answer of any status: gives what the caller receives or throws what he is refused with. */
export function setResponseSuccessCallBack(
  answer: { statusCode: number; data: unknown; header?: unknown },
  options: AttemptOptions,
  body: object,
): unknown {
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
  throw asReported<RequestFailure>({
    errMsg: `request:fail HTTP ${answer.statusCode}`,
    statusCode: Number(answer.statusCode) || 0,
    noResponse: false,
    isNetworkFailure: false,
    errorCode: "",
    data: answer.data,
  });
}

/** The part of the answer handling that both request clients share. */
export function settleEnvelope(received: unknown, options: AttemptOptions, body: object): unknown {
  if (options.loading) hideLoading();
  // A proxy or a captive portal may answer with a page, or with nothing.
  const envelope = (received ?? {}) as Partial<ApiResponse>;
  if (!envelope.success) {
    refuse(envelope, options, body);
    throw asReported(received, options.showFailToast ? "untold" : "told");
  }
  if (envelope.data) keepSession(envelope.data, options);
  // Servers answer null where there is nothing.
  else envelope.data = {};
  return options.isRes === false ? deepCopy(envelope.data) : envelope;
}

/** A late answer to a session that has ended must not disturb the next one, nor the sign-in that is open. */
const isOfCurrentSession = ({ headers }: AttemptOptions) => $store.state.token === headers.qlvnAppToken;

function keepSession({ loginInfo }: ServerRecord, options: AttemptOptions) {
  const isSignedIn = loginInfo?.status || isOfCurrentSession(options);
  if (isSignedIn && !$store.state.login) $store.commit("SET_LOGIN", true);
  if (!loginInfo?.status) return;
  $store.commit("SET_TOKEN", loginInfo.token);
  dispatchQuietly("getAppCommonConfig");
  dispatchQuietly("getOrderConfig");
}

function refuse(envelope: Partial<ApiResponse>, options: AttemptOptions, body: object) {
  const { allPath, headers } = options;
  const { msg, errorCode } = envelope;
  // A failing error log must not fill itself.
  if (!allPath.includes(ERROR_LOG_PATH)) {
    const resData = reportable(body, options);
    sendError({ msg, config: { apiUrl: allPath, header: headers }, errorInfo: envelope, resData });
  }
  const endsSession = errorCode === NOT_REGISTERED || errorCode === LOGIN_EXPIRED;
  if (endsSession && !isOfCurrentSession(options)) return;

  if (!endsSession) return;
  // The caller's page closes, so its own message would be lost.
  if (msg || headers.qlvnAppToken) toast(failureText(envelope));
  endSession(errorCode);
}

function endSession(errorCode: typeof NOT_REGISTERED | typeof LOGIN_EXPIRED) {
  $store.commit("SET_LOGIN", false);
  if (errorCode === NOT_REGISTERED) return dispatchQuietly("goReg");
  $store.commit("SET_CLICKEDOFFERORDERLIST_INIT");
  if ($store.state.platformType === "wx") $AppEntryController.h5WxLogin();
  else dispatchQuietly("reLogin");
}

/** Nobody waits for these. */
function dispatchQuietly(action: "getAppCommonConfig" | "getOrderConfig" | "goReg" | "reLogin") {
  $store.dispatch(action).catch(reportProgramError);
}

/** Takes the failure of a request without an answer and gives what the caller is refused with. */
export function setResponseErrorCallBack(
  error: ErrorInfo,
  options: AttemptOptions,
  body: object,
): RequestFailure {
  hideLoading();
  const errMsg = error.errMsg || "network_error";
  const statusCode = Number(error.statusCode) || 0;
  const noResponse = statusCode <= 0;
  const { method, timeout, requestId } = options;

  if (!options.hideNetError) {
    const errorInfo = { errMsg, statusCode, noResponse, method, timeout, requestId };
    const resData = reportable(body, options);
    sendError({ msg: "网络请求失败", config: options.allPath, errorInfo, resData });
  }
  if (options.showNetErrorToast) toast(networkErrorText(errMsg, noResponse));
  return asReported({ errMsg, statusCode, noResponse, isNetworkFailure: true, errorCode: error.errorCode });
}
