import { getWithoutArgs, post, postWithoutArgs } from "../endpoint";
import type { NumberLike, ServerRecord } from "../types";

/** Returns a picture captcha. Send its `key` with the text that the engineer typed. */
export const settingCenterCaptchaApi = getWithoutArgs<{ image: string; key: string }>(
  "/jtvd/m/user/settingCenter/captcha",
);

/** Changes the password for signing in. `oldPwd` is empty if there was none. */
export const resetLoginPwd = post<{ oldPwd: string; newPwd: string }>("/tvd/appuser/resetLoginPwd", {
  loading: true,
  loadingTitle: "加载中",
});

/** Sends the engineer an SMS code, which is needed to set a new withdrawal password. */
export const getResetPwdSms = post("/tvd/appuser/getResetPwdSms");
export const verifyResetPwdSms = post<{ dynCode: string }>("/tvd/appuser/verifyResetPwdSms");
export const getResetPwdLeftTrials = post<ServerRecord>("/tvd/appuser/getResetPwdLeftTrials");

export interface ChangeAllowance {
  /** 1 if the engineer can change the mobile number or WeChat account now. Otherwise they must wait `waitDays`. */
  changeFlag: NumberLike;
  waitDays?: NumberLike;
}

export const getChangeMobileInfo = post<void, ChangeAllowance>("/tvd/appuser/getChangeMobileInfo");
export const checkMobileIsBind = post<ServerRecord>("/tvd/appuser/checkMobileIsBind");

/** Sends an SMS code to confirm a change. `mobile` is the new number. */
export const getChangeVerifyCode = post<
  { codeType: "changeMobile"; mobile: string } | { codeType: "changeWx" }
>("/tvd/appuser/getChangeVerifyCode", { loading: true, loadingTitle: "正在获取验证码" });
export const settingChangeMobile = post<{ mobile: string; vcode: string }>("/tvd/appuser/changeMobile");

export const getChangeWxInfo = post<void, ChangeAllowance & { engineerMobile?: string }>(
  "/tvd/appuser/getChangeWxInfo",
  { loading: true, loadingTitle: "加载中" },
);

/** Returns the QR code for the new WeChat account, valid for 600 seconds. `vcode` is the SMS code. */
export const getWxChangeQrCode = post<{ vcode: string }, { url: string }>("/tvd/appuser/getWxChangeQrCode", {
  loading: true,
  loadingTitle: "加载中",
});

/** Succeeds once the new WeChat account has scanned the QR code; refuses before. */
export const checkChangeWxResult = post("/tvd/appuser/checkChangeWxResult", { showFailToast: false });
export const confirmChangeWxCode = post<{ mobile: string; vcode: string; wxOpenId: string }>(
  "/tvd/appuser/confirmChangeWxCode",
);

export const queryConfirmMobileSmsInfoApi = postWithoutArgs<{ mobile: string; leftCount: number }>(
  "/tvd/appdata/queryConfirmMobileSmsInfo",
  { needs: true },
);
export const sendConfirmMobileSmsApi = postWithoutArgs("/tvd/appdata/sendConfirmMobileSms");
export const submitConfirmMobileCodeApi = post<{ code: string }, { result: boolean; leftCount: number }>(
  "/tvd/appdata/submitConfirmMobileCode",
);
