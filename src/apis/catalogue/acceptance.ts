import { post } from "../endpoint";
import type { Flag } from "../records/common";
import type { NumberLike, ServerRecord } from "../types";

export interface PartnerWriteOffState {
  /** Signed in and written off in the partner platform's own app. */
  sign?: Flag;
  verify?: Flag;
  hasWriteOff?: Flag;
  isDODOrder?: Flag;
  isTmallOutOrder?: Flag;
  isPddCustomerOrder?: Flag;
  customerMobile?: string;
  canEditAcceptWriteOffPhone?: Flag;
}

export const checkTmOrderThirdWriteOff = post<{ orderNo: string }, PartnerWriteOffState>(
  "/tvd/apporder/checkTmOrderThirdWriteOff",
  { loading: true, loadingTitle: "请求中" },
);

/** To the number on record when `acceptWriteOffPhone` is empty. */
export const sendWriteOffCode = post<{ orderNo: string; acceptWriteOffPhone: string }>(
  "/tvd/apporder/sendWriteOffCode",
  { loading: true, loadingTitle: "获取验证码中" },
);

/** `pic` is an object key. */
export const addThirdpartyFiveStarPicApi = post<{ orderNo: string; pic: string }>(
  "/tvd/apporder/addThirdpartyFiveStarPic",
);

/** The code with which the customer accepts the work. */
export const getCustomerCheckConfigApi = post<{ orderNo: string }, { qrCode: string; checkType: NumberLike }>(
  "/tvd/apporder/getCustomerCheckConfig",
);
export const getCustomerCheckResultApi = post<{ orderNo: string }, { customerConfirmed: Flag }>(
  "/tvd/apporder/getCustomerCheckResult",
);

/** May the order be finished without the customer's code? */
export const queryForceWriteOffInfoApi = post<
  { orderNo: string },
  ServerRecord & { leftTimes: NumberLike; depositAmountFlag?: Flag }
>("/tvd/apporder/queryForceWriteOffInfo");
export const queryOrderFiveStarPicApi = post<{ orderNo: string }, { pic: string }>(
  "/tvd/apporder/queryOrderFiveStarPic",
);

export interface SignOffSheet {
  orderNo: string;
  customerName: string;
  serviceType: NumberLike;
  normalUse: NumberLike;
  hasDamage: NumberLike;
  hasFinished: NumberLike;
  remark: string;
  satisfired: NumberLike;
  signatureUrl: string;
}

/** Makes a picture of the sheet that the customer signed. */
export const generateSignSheetImgApi = post<SignOffSheet, { url: string }>(
  "/jtvd/m/order/generateSignSheetImg",
  { loading: true, loadingTitle: "生成中" },
);
