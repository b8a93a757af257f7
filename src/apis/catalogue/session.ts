import { post, postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";
import type { AppRole } from "../records/user";
import type { NumberLike, ServerRecord } from "../types";

export const logout = post("/tvd/appuser/logout", { showNetErrorToast: true, inAnyRole: true });

/** Signs out of the second server. */
export const jLogout = postWithoutArgs("/jtvd/m/user/settingCenter/logout", {
  hideNetError: true,
  showFailToast: false,
});

/** Renews the session on the second server. */
export const saveJavaSessionApi = postWithoutArgs("/tvd/appuser/saveJavaSession");

/** Returns a new session token for a page of the web front end. */
export const getAppTokenApi = postWithoutArgs<{ token: string }>("/tvd/appuser/getAppToken", {
  hideNetError: true,
  showFailToast: false,
});

/** Confirms the sign-in on a computer whose QR code the engineer has scanned. */
export const newVendorLogin = post<{ uuid?: string }>("/tvd/appuser/newVendorLogin");

export const afterRegisterApi = postWithoutArgs("/tvd/appuser/afterRegister");

/** Selects a valid role if the account no longer has the selected one. */
export const resetSelectRoleApi = postWithoutArgs("/tvd/appuser/resetSelectRole", { inAnyRole: true });

export const wxSignatureResApi = post<{ path: string }, { signature: string }>("/tvd/appuser/wxSignatureRes");

/** Returns the signature that a web page needs to use WeChat's functions. */
export const getWxConfig = post<ServerRecord>("/tvd/wxappconfig/getWxConfig");

export interface SmsCodeBody {
  mobile: string;
  action: "login" | "register" | "resetPassword";
  /** Key of the picture captcha. */
  captchaKey?: string;
  /** The text that was entered for the picture captcha. */
  captchaVal?: string;
}

export const getLoginDyncode = post<SmsCodeBody>("/tvd/wxuser/getLoginDynamicCode", {
  loading: true,
  loadingTitle: "获取验证码中",
});

export interface LoginBody {
  /** The way to sign in: by password, SMS code or WeChat. Missing in the WeChat mini program. */
  loginType?: "password" | "vCode" | "wx";
  mobile?: string;
  password?: string;
  vCode?: string;
  wxCode?: string;
  mobileCode?: string;
  inviteCode?: string;
}

export interface LoginAnswer {
  loginInfo?: { status: NumberLike; token: string };
  /** Set if the WeChat account does not belong to an engineer yet, so that they have to register. */
  uuid?: string;
  /** Whether this sign-in has created the account, with the phone number from WeChat. */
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
  /** The code of the person who sent the invitation, from the invitation page. */
  registerCode?: string;
  /** "wx" with the `uuid` from a sign-in by WeChat. */
  loginType?: "wx" | "";
  uuid?: string;
  wxOpenId?: string;
  inviteRegisterAppointee?: string;
}

export const bindUser = post<RegisterBody>("/tvd/wxuser/bindUser", { loading: true, loadingTitle: "注册中" });
export const resetPassword = post<{ mobile: string; password: string; vCode: string }>(
  "/tvd/wxuser/resetPassword",
);

/** Succeeds if the session token in the header is still valid. */
export const validateToken = post<Record<string, never>>("/tvd/wxuser/validateToken", {
  timeout: 10000,
  showFailToast: false,
  inAnyRole: true,
});
export const changeAppRole = post<{ role: AppRole }>("/tvd/wxuser/changeAppRole", {
  loading: true,
  loadingTitle: "角色切换中",
  inAnyRole: true,
});
/** Like `changeAppRole`, but without a loading sign: the engineer has only closed a page. Other requests wait for it. */
export const restoreAppRole = post<{ role: AppRole }>("/tvd/wxuser/changeAppRole", {
  timeout: 10000,
  inAnyRole: true,
});

export const ksrGetUuidByCodeApi = post<{ code: string }>("/tvd/error/ksrGetUuidByCode");
