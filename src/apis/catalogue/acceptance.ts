import { post } from "../endpoint";
import type { Flag } from "../records/common";
import type { NumberLike, ServerRecord } from "../types";

export interface PartnerWriteOffState {
  /** Whether the engineer has signed in at the door in the partner platform's own app. */
  sign?: Flag;
  /** Whether the order has been written off in the partner platform's own app. */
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

/** Sends the customer the code for the write-off, to the stored number if `acceptWriteOffPhone` is empty. */
export const sendWriteOffCode = post<{ orderNo: string; acceptWriteOffPhone: string }>(
  "/tvd/apporder/sendWriteOffCode",
  { loading: true, loadingTitle: "获取验证码中" },
);

/** Submits a screenshot of the customer's review on the partner platform. `pic` is an object key. */
export const addThirdpartyFiveStarPicApi = post<{ orderNo: string; pic: string }>(
  "/tvd/apporder/addThirdpartyFiveStarPic",
);

/** Returns the QR code with which the customer accepts the work. */
export const getCustomerCheckConfigApi = post<{ orderNo: string }, { qrCode: string; checkType: NumberLike }>(
  "/tvd/apporder/getCustomerCheckConfig",
  { needs: "checkType" },
);
export const getCustomerCheckResultApi = post<{ orderNo: string }, { customerConfirmed: Flag }>(
  "/tvd/apporder/getCustomerCheckResult",
);

/** Returns how many more orders the engineer can write off without the customer's code. */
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

/** Creates a picture of the completion sheet with the customer's signature. */
export const generateSignSheetImgApi = post<SignOffSheet, { url: string }>(
  "/jtvd/m/order/generateSignSheetImg",
  { loading: true, loadingTitle: "生成中" },
);
