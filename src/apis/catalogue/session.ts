import { getBare, post, postBare } from "../endpoint";
import type { Flag, JsonText } from "../records/common";
import type { AppRole, ControlConfig } from "../records/user";
import type { NumberLike, ServerRecord } from "../types";

/** Above the time that requests wait for the configuration, far below the common time-out. */
export const CONTROL_CONFIG_TIMEOUT_MS = 3000;

export const appnewSomeControlConfigApi = getBare<ControlConfig>(
  "/goApi/v1/web/unAuth/appnewSomeControlConfig",
  { hideNetError: true, showFailToast: false, timeout: CONTROL_CONFIG_TIMEOUT_MS },
);

/** The web version that can stand in for a page of the app. */
export interface NewH5PageEntry {
  /** Page name in the web front end. */
  mh5Page?: string;
  titleName?: string;
  /** Full address, in place of the one made from `mh5Page`. */
  link?: string;
  query?: Record<string, unknown>;
  isOpen?: Flag;
  /** Switch whatever the engineer chose for himself. */
  isPermanentChange?: Flag;
}

/** By page file name. */
export const getAppNewH5PagesConfigApi = getBare<Record<string, NewH5PageEntry>>(
  "/goApi/v1/web/unAuth/getAppNewH5PagesConfig",
  { hideNetError: true, showFailToast: false },
);

/** The newest browser kernel for the phone's web views. */
export const getX5ConfigApi = getBare<{ version: string; url: string }>("/goApi/v1/web/unAuth/getX5Config", {
  hideNetError: true,
  showFailToast: false,
});

/** Signs the use of WeChat's functions in a web page. */
export const getWxConfig = post<ServerRecord>("/tvd/wxappconfig/getWxConfig");

// Sign-in

export interface SmsCodeBody {
  mobile: string;
  action: "login" | "register" | "resetPassword";
  /** The picture captcha's key and what was typed for it. */
  captchaKey?: string;
  captchaVal?: string;
}

export const getLoginDyncode = post<SmsCodeBody>("/tvd/wxuser/getLoginDynamicCode", {
  loading: true,
  loadingTitle: "获取验证码中",
});

export interface LoginBody {
  /** Missing in the mini program. */
  loginType?: "password" | "vCode" | "wx";
  mobile?: string;
  password?: string;
  vCode?: string;
  wxCode?: string;
  mobileCode?: string;
  inviteCode?: string;
}

export interface LoginAnswer {
  loginInfo?: { status: Flag; token: string };
  /** A WeChat account that no engineer is bound to yet: he has to register. */
  uuid?: string;
  /** Signing in by the number that WeChat knows has made the account. */
  isNewUser?: Flag;
}

export const login = post<LoginBody, LoginAnswer>("/tvd/wxuser/login", {
  loading: true,
  loadingTitle: "登录中",
});

export interface RegisterBody {
  mobile: string;
  password: string;
  vCode: string;
  bindCode?: string;
  appointeeCode?: string;
  inviteCode?: string;
  /** The inviter's code, from an invitation page. */
  registerCode?: string;
  /** "wx" together with the `uuid` that the WeChat sign-in gave. */
  loginType?: "wx" | "";
  uuid?: string;
  wxOpenId?: string;
  inviteRegisterAppointee?: string;
}

export const bindUser = post<RegisterBody>("/tvd/wxuser/bindUser", { loading: true, loadingTitle: "注册中" });
export const resetPassword = post<{ mobile: string; password: string; vCode: string }>(
  "/tvd/wxuser/resetPassword",
);

/** Is the session token of the header still good? */
export const validateToken = post<Record<string, never>>("/tvd/wxuser/validateToken", {
  timeout: 10000,
  showFailToast: false,
});
export const changeAppRole = post<{ role: AppRole }>("/tvd/wxuser/changeAppRole", {
  loading: true,
  loadingTitle: "角色切换中",
});

export const ksrGetUuidByCodeApi = post<{ code: string }>("/tvd/error/ksrGetUuidByCode");

// Uploads

/** Signed leave to put files into the object storage. */
export interface UploadPolicy {
  accessid: string;
  policy: string;
  signature: string;
  token?: string;
  /** Without scheme: begins with "//". */
  host: string;
  authorization?: string;
  callback?: string;
  /** Seconds since 1970. */
  expire?: NumberLike;
  /** The sub-directory it was issued for. */
  key?: string;
}

/** Fetches the policy; the upload itself is the function of the same name in the upload client. */
export const uploadOss = post<{ subDir: string; folderName: string }, UploadPolicy>("/tvd/wxupload/oss", {
  loading: true,
  loadingTitle: "加载中",
});

/** The second road, for when an upload with the first policy failed. */
export const uploadGoOssPolicyApi = post<{ subDir: string; folderName: string }, UploadPolicy>(
  "/goApi/v1/appnew/oss/uploadPolicy",
  { hideNetError: true, showFailToast: false, loading: false },
);

// Analytics and the error log

export const pageAnalyticsBatchForAppnewApi = post<{
  flushIntervalMs: number;
  events: JsonText<ServerRecord[]>;
}>("/goApi/v1/point/pageAnalyticsBatchForAppnew", {
  hideNetError: true,
  showFailToast: false,
  header: { "Content-Type": "application/json;charset=utf-8" },
});
export const pointSetForAppnewApi = post<{ type: string; remark: string; pointData: JsonText<unknown> }>(
  "/goApi/v1/point/pointSetForAppnew",
  { hideNetError: true, showFailToast: false },
);

/** Reports the phone. */
export const pointUserSetForAppnewApi = post<ServerRecord>("/goApi/v1/point/pointUserSetForAppnew", {
  hideNetError: true,
  showFailToast: false,
});

/** Writes into the servers' error log. */
export const staticError = post<{ msg: JsonText<ServerRecord> }>("/goApi/v1/web/logErr", {
  hideNetError: true,
  showFailToast: false,
});

export const visitPageApi = post<ServerRecord>("/jtvd/m/buriedPoint/visitPage", {
  hideNetError: true,
  showFailToast: false,
});

/** Counts a visit of the registration page. */
export const visitRegisterApi = postBare("/jtvd/m/buriedPoint/visitRegister", {
  hideNetError: true,
  showFailToast: false,
});
