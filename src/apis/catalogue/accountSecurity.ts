import { getWithoutArgs, post, postWithoutArgs } from "../endpoint";
import type { NumberLike, ServerRecord } from "../types";

/** `image` is the picture, `key` goes back with what was typed. */
export const settingCenterCaptchaApi = getWithoutArgs<{ image: string; key: string }>(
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

export const queryConfirmMobileSmsInfoApi = postWithoutArgs<{ mobile: string; leftCount: number }>(
  "/tvd/appdata/queryConfirmMobileSmsInfo",
);
export const sendConfirmMobileSmsApi = postWithoutArgs("/tvd/appdata/sendConfirmMobileSms");
export const submitConfirmMobileCodeApi = post<{ code: string }, { result: boolean; leftCount: number }>(
  "/tvd/appdata/submitConfirmMobileCode",
);
