import { post, postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";
import type { AppRole } from "../records/user";
import type { ServerRecord } from "../types";

export const logout = post("/tvd/appuser/logout", { showNetErrorToast: true });

/** Signs out of the second service. */
export const jLogout = postWithoutArgs("/jtvd/m/user/settingCenter/logout", {
  hideNetError: true,
  showFailToast: false,
});

/** Renews the second service's session. */
export const saveJavaSessionApi = postWithoutArgs("/tvd/appuser/saveJavaSession");

/** A fresh session token for a page of the web front end. */
export const getAppTokenApi = postWithoutArgs<{ token: string }>("/tvd/appuser/getAppToken", {
  hideNetError: true,
  showFailToast: false,
});

/** Confirms the sign-in on a desktop whose QR code was scanned. */
export const newVendorLogin = post<{ uuid?: string }>("/tvd/appuser/newVendorLogin");

export const afterRegisterApi = postWithoutArgs("/tvd/appuser/afterRegister");

/** Repairs an acting role that is not among the account's roles. */
export const resetSelectRoleApi = postWithoutArgs("/tvd/appuser/resetSelectRole");

export const wxSignatureResApi = post<{ path: string }, { signature: string }>("/tvd/appuser/wxSignatureRes");

/** Signs the use of WeChat's functions in a web page. */
export const getWxConfig = post<ServerRecord>("/tvd/wxappconfig/getWxConfig");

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
