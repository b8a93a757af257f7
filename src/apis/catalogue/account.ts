import { getBare, post, postBare } from "../endpoint";
import type { Flag, JsonText } from "../records/common";
import type { NumberLike, ServerRecord } from "../types";

// Signing out, tokens and app versions

export const logout = post("/tvd/appuser/logout", { showNetErrorToast: true });

/** Signs out of the second service. */
export const jLogout = postBare("/jtvd/m/user/settingCenter/logout", {
  hideNetError: true,
  showFailToast: false,
});

/** Renews the second service's session. */
export const saveJavaSessionApi = postBare("/tvd/appuser/saveJavaSession");

/** A fresh session token for a page of the web front end. */
export const getAppTokenApi = postBare<{ token: string }>("/tvd/appuser/getAppToken", {
  hideNetError: true,
  showFailToast: false,
});

export interface AppVersion {
  versionId: string;
  url: string;
  /** "wgt" replaces the app's pages alone. */
  type: "apk" | "wgt";
  description?: JsonText<string[]>;
}

/** An empty list means that `versionId` is the newest. */
export const uploadAppApi = post<{ versionId: string }, AppVersion | never[]>(
  "/tvd/appuser/getAppNewVersion",
  { timeout: 10000, showFailToast: false },
);
export const getLatestApk = post<ServerRecord>("/tvd/appuser/getLatestApk");
export const getQlvnSmallRoutineUrlApk = post<ServerRecord>("/tvd/appuser/getQlvnSmallRoutineUrl");

/** Confirms the sign-in on a desktop whose QR code was scanned. */
export const newVendorLogin = post<{ uuid: string }>("/tvd/appuser/newVendorLogin");

// Profile

export const getProfileApi = postBare("/tvd/appuser/getProfile");
export const changeProfileApi = post<{ engineerId: NumberLike; name: string; idCardNo: string }>(
  "/tvd/appuser/changeProfile",
);

/** "cancel" ends the service and keeps the person's data. */
export const deleteProfileApi = post<{ engineerId: NumberLike; type: "delete" | "cancel" }>(
  "/tvd/appuser/deleteProfile",
);

/** `avatarUrl` is an object key. */
export const changeAvatarApi = post<{ avatarUrl: string }>("/jtvd/m/user/settingCenter/changeAvatar");
export const saveUserAvatarImg = post<ServerRecord>("/tvd/appuser/saveUserAvatarImg");
export const changeUrgentMobileApi = post<{ urgentMobile: string }>(
  "/jtvd/m/user/settingCenter/changeUrgentMobile",
  { loading: true, loadingTitle: "设置中" },
);
export const getHalfLengthPortraitApi = postBare<ServerRecord & { needUploadHalfLengthPortrait: Flag }>(
  "/tvd/appuser/getHalfLengthPortrait",
);

/** `halfLengthPortrait` is an object key. */
export const uploadHalfLengthPortraitApi = post<{ halfLengthPortrait: string }>(
  "/tvd/appuser/uploadHalfLengthPortrait",
);

/** The signed-in engineer agrees to the service agreement. */
export const rules = post<{ agree: 1 }>("/tvd/appuser/rules");
export const afterRegisterApi = postBare("/tvd/appuser/afterRegister");

/** Repairs an acting role that is not among the account's roles. */
export const resetSelectRoleApi = postBare("/tvd/appuser/resetSelectRole");

// Passwords, mobile number and WeChat

/** `image` is the picture, `key` goes back with what was typed. */
export const settingCenterCaptchaApi = getBare<{ image: string; key: string }>(
  "/jtvd/m/user/settingCenter/captcha",
);

/** `oldPwd` is empty where none was set. */
export const resetLoginPwd = post<{ oldPwd: string; newPwd: string }>("/tvd/appuser/resetLoginPwd", {
  loading: true,
  loadingTitle: "加载中",
});

/** The code for a new withdrawal password, sent to the engineer's own number. */
export const getResetPwdSms = post("/tvd/appuser/getResetPwdSms");
export const verifyResetPwdSms = post<{ dynCode: string }>("/tvd/appuser/verifyResetPwdSms");
export const getResetPwdLeftTrials = post<ServerRecord>("/tvd/appuser/getResetPwdLeftTrials");

export interface ChangeAllowance {
  /** 1: may be changed now. */
  changeFlag: NumberLike;
  waitDays?: NumberLike;
}

export const getChangeMobileInfo = post<void, ChangeAllowance>("/tvd/appuser/getChangeMobileInfo");
export const checkMobileIsBind = post<ServerRecord>("/tvd/appuser/checkMobileIsBind");

/** `mobile` is the new number. */
export const getChangeVerifyCode = post<
  { codeType: "changeMobile"; mobile: string } | { codeType: "changeWx" }
>("/tvd/appuser/getChangeVerifyCode", { loading: true, loadingTitle: "正在获取验证码" });
export const settingChangeMobile = post<{ mobile: string; vcode: string }>("/tvd/appuser/changeMobile");

export const getChangeWxInfo = post<void, ChangeAllowance & { engineerMobile?: string }>(
  "/tvd/appuser/getChangeWxInfo",
  { loading: true, loadingTitle: "加载中" },
);

/** Needs the SMS code; the picture is good for 600 seconds. */
export const getWxChangeQrCode = post<{ vcode: string }, { url: string }>("/tvd/appuser/getWxChangeQrCode", {
  loading: true,
  loadingTitle: "加载中",
});

/** Refuses until the QR code has been used. */
export const checkChangeWxResult = post("/tvd/appuser/checkChangeWxResult", { showFailToast: false });
export const confirmChangeWxCode = post<{ mobile: string; vcode: string; wxOpenId: string }>(
  "/tvd/appuser/confirmChangeWxCode",
);

// The official account in WeChat

export const checkAuthTvdGzhApi = postBare<{ auth: Flag }>("/tvd/appuser/checkAuthTvdGzh", {
  loading: true,
  loadingTitle: "查询中",
});
export const getQlvnGzhAuthApi = post<{ wxCode: string }>("/tvd/appuser/getQlvnGzhAuth");
export const checkSubscribeTvdGzhApi = postBare<{ subscribe: boolean }>("/tvd/appuser/checkSubscribeTvdGzh");

// Payout accounts

/** 0: none is bound. */
export const checkAnyAccountBind = post<void, { hasAnyBind: NumberLike }>("/tvd/appuser/checkAnyAccountBind");

/** Refuses with "未通过密码验证" until the withdrawal password was entered. */
export const getBindAlipayInfo = post<void, { account: string; name: string; idcardNo: string }>(
  "/tvd/appuser/getBindAlipayInfo",
);
export const bindAlipay = post<{ account: string; name: string; idCardNo: string }>(
  "/tvd/appuser/bindAlipay",
  { loading: true, loadingTitle: "支付宝绑定中" },
);

export type BankAccountType = "personal" | "company";

export interface BankAccount {
  bank: string;
  bankNo: string;
  name: string;
  idCardNo?: string;
  openNo?: string;
  withdrawNotValidName?: Flag;
}

/** Refuses as `getBindAlipayInfo` does; an empty list means that none is bound. */
export const getBindBankInfo = post<{ accountType: BankAccountType }, { accountInfo: BankAccount } | never[]>(
  "/tvd/appuser/getBindBankInfo",
);

export interface BankAccountBody {
  accountNo: string;
  accountType: BankAccountType;
  accountName: string;
  /** The bank. */
  belong: string;
  /** Personal accounts only. */
  idCardNo?: string;
  /** Company accounts only. */
  openAccountNo?: string;
}

export const bindBank = post<BankAccountBody>("/tvd/appuser/bindBank", {
  loading: true,
  loadingTitle: "银行卡绑定中",
});

// Qualifications

/** States of the checks: 0 is not submitted. */
export interface EngineerAuthInfo {
  idAuth: NumberLike;
  aicAuth: NumberLike;
  dodAuth: NumberLike;
  dodAuthStatus: NumberLike;
  /** Button labels to states. */
  authStatusConfig: Record<string, NumberLike>;
}

export const engineerAuthInfoApi = postBare<EngineerAuthInfo>("/tvd/appuser/engineerAuthInfo");

/** Picture addresses when read, object keys when saved. */
export interface CategoryProofs {
  lockAuthPic?: string;
  electricianAuthFrontPic?: string;
  electricianAuthBehindPic?: string;
}

export const getCategoryAuthInfoApi = postBare<CategoryProofs>("/tvd/appuser/getCategoryAuthInfo");
export const uploadCategoryAuthInfoApi = post<CategoryProofs>("/tvd/appuser/uploadCategoryAuthInfo", {
  loading: true,
  loadingTitle: "提交中",
});
