import { post } from "../endpoint";
import type { Flag, JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export interface DoorSignInInfo {
  appointTime?: string;
  cityAddress?: string;
  customerName?: string;
  customerPhone?: string;
  signLeftSeconds?: NumberLike;
  codeHint?: string;
  canSigninByCode?: Flag;
  canForceSignIn?: Flag;
  showExtraFeeMask?: Flag;
  isTmallOrder?: Flag;
  isTmallOfflineOrder?: Flag;
  tmallCanSignIn?: Flag;
  tmallCanSignInLeftTime?: NumberLike;
  notSelfIsProcessing?: Flag;
  needAlipayEbppVerify?: Flag;
  mustPassAlipayEbppVerify?: Flag;
  /** Codes of the errors after which the engineer may skip the face check. */
  jumpAliPayFaceErrorCodeList?: ServerList<string>;
  exParams?: { identifyTaskId?: string; workerId?: string };
  importantHintPics?: ServerList<string>;
}

export const signPageInfoApi = post<{ orderNo: string; canOpenAlipay: 0 | 1 }, DoorSignInInfo>(
  "/tvd/apporder/signPageInfo",
);

export interface DoorSignInBody {
  orderNo: string;
  longitude: NumberLike;
  latitude: NumberLike;
  placeitude: "";
  /** The answer of the partner platform's plug-in. */
  dodParams?: string;
}

export const arriveSignIn = post<DoorSignInBody, { signInSuccess: Flag }>("/tvd/apporder/arriveSignIn", {
  loading: true,
  loadingTitle: "打卡中",
});

/** Sends the customer a code for the sign-in at the door. A new code can be sent after 120 seconds. */
export const sendSignCodeApi = post<{ orderNo: string }>("/tvd/apporder/sendSignCode");
export const submitSignCodeApi = post<{ orderNo: string; code: string }>("/tvd/apporder/submitSignCode", {
  loading: true,
  loadingTitle: "提交中",
});

/** Returns the text that the partner platform's plug-in needs to start the sign-in. */
export const dodSignInPreApi = post<{ orderNo: string }, { signInPreRes: string }>(
  "/tvd/apporder/dodSignInPre",
);

/** Checks a sign-in with the partner platform. `hintMsg` lists what is wrong; `location` is "latitude,longitude". */
export const dodSignInCheckApi = post<
  { orderNo: string; dodParams?: string; location?: string },
  { hintMsg: ServerList<string>; canForceSignIn: Flag }
>("/tvd/apporder/dodSignInCheck", { loading: true, loadingTitle: "尝试打卡" });

/** Saves the result of a sign-in on the partner's web page. `failReasons` is empty after a success. */
export const saveDodSignInResultApi = post<{
  orderNo: string;
  forceSignIn: 0 | 1;
  failReasons: JsonText<string[]>;
}>("/tvd/apporder/saveDodSignInResult");
