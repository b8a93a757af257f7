import { post, postBare } from "../endpoint";
import type { Flag, JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";

// Identity and qualifications; pictures are keys of the object storage

/** Reads name and number off the photo of an ID card. */
export const getIdCardInfo = post<{ imgUrl: string }, { name: string; code: string }>(
  "/tvd/appauth/getIdCardInfo",
  { loading: true, loadingTitle: "正在识别身份证" },
);

export interface IdAuthBody {
  name: string;
  /** As typed, and as read off the photo. */
  idCardNo: string;
  originalIdCardNo: string;
  idPics: JsonText<{ front: string; behind: string }>;
  halfLengthPortrait: string;
  /** "tmall" when the door sign-in asked for the check. */
  type: "tmall" | "";
}

export const idAuth = post<IdAuthBody, { tmallIdCardNotChange?: Flag }>("/tvd/appauth/idAuth");
export const aicAuth = post<{
  aicPics: string;
  companyName: string;
  licenseCode: string;
  companyAddress: string;
}>("/tvd/appauth/aicAuth", { loading: true, loadingTitle: "请求中" });

/** Proof that the engineer is registered with the ziv installer platform. */
export const dodAuthApi = post<{ pic: string }>("/tvd/appauth/dodAuth", {
  loading: true,
  loadingTitle: "提交中",
});
export const checkAuthResult = post<ServerRecord>("/tvd/appauth/checkAuthResult");
export const checkCareFreeStatus = postBare("/tvd/appauth/checkCareFreeStatus");

export const getCarVerifyConfigApi = postBare<{ carTypeConfig: Record<string, ServerRecord> }>(
  "/jtvd/m/service/getCarVerifyConfig",
);
export const getCarVerifyResApi = postBare<ServerRecord & { carType?: NumberLike }>(
  "/jtvd/m/service/getCarVerifyRes",
);
export const serviceCarVerifyApi = post<{
  carType: NumberLike;
  carPlate: string;
  licensePics: JsonText<string[]>;
  carPics: JsonText<{ front: string; side: string; behind: string }>;
}>("/jtvd/m/service/serviceCarVerify");

// Deposits

export interface DepositStanding {
  depositLevel: NumberLike;
  depositLevelRatio: NumberLike;
  /** Held now. */
  depositAmount: NumberLike;
  /** Still due for the level. */
  leftDepositAmount: NumberLike;
  totalDepositAmount: NumberLike;
  cityLevelDeposit: NumberLike;
  /** Of the wallet. */
  balance: NumberLike;
  /** 1: payment is deferred. */
  depositCacheActive: NumberLike;
  /** Empty: no service area yet. */
  serviceAreasCity: string;
}

export const getDepositAmountAndLevel = post<{ activity?: "depositGroup" }, DepositStanding>(
  "/tvd/appauth/getDepositLevelAndAmount",
);

export interface DepositPayment {
  moneyToPay: NumberLike;
  depositLevelRatio?: NumberLike;
  groupCode?: string;
}

/** `alipayDepositGet` makes the payment's order text of the token. */
export const alipayDepositPost = post<DepositPayment, { alipayToken: string }>("/tvd/appauth/alipayDeposit");
export const wxPayDeposit = post<DepositPayment, { jsApiKey: string }>("/tvd/appauth/wxPayDeposit");
export const balanceDeposit = post<DepositPayment>("/tvd/appauth/balanceDeposit", {
  loading: true,
  loadingTitle: "缴纳中",
});

export interface OfflineDeposit {
  /** 0 Alipay, 1 bank transfer. */
  payType: NumberLike;
  depositFee: NumberLike;
  depositTime: string;
  depositPics: string;
  depositSerialNo: string;
  depositLevelRatio: NumberLike;
  moneyToPay: NumberLike;
}

/** Reports a deposit that was transferred outside the app. */
export const offlineDepositCert = post<OfflineDeposit>("/tvd/appauth/offlineDepositCert");
export const backDeposit = post<{ tradeId: NumberLike; reason: string; comment: string }>(
  "/tvd/appauth/backDeposit",
  { loading: true, loadingTitle: "提交申请中" },
);

export const getDepositRecords = postBare<{
  depositRecords: ServerList<{
    tradeId: NumberLike;
    amount: NumberLike;
    tradeTime: string;
    depositStatus: number;
  }>;
}>("/tvd/appauth/getDepositRecords");
export const getDepositDeductRecords = postBare("/tvd/appauth/getDepositDeductRecords");
export const getDepositRequestAmount = post<ServerRecord>("/tvd/appauth/getDepositRequestAmount");
export const checkDepositAuthStatus = post<ServerRecord>("/tvd/appauth/checkDepositAuthStatus");

// Deferred payment: the deposit is kept back from what orders earn

export const openDepositCacheApi = postBare("/tvd/appauth/openDepositCache", {
  loading: true,
  loadingTitle: "开启中",
});
export const closeDepositCacheApi = postBare("/tvd/appauth/closeDepositCache");
export const getDepositCacheRecordsApi = postBare<ServerList<ServerRecord & { orderNo?: string }>>(
  "/tvd/appauth/getDepositCacheRecords",
);

// Membership cards

export const buyVipCardConfigApi = postBare<{
  cardPriceConfig: ServerList<{ name: string; value: NumberLike; price: NumberLike }>;
  balance: NumberLike;
}>("/tvd/appauth/buyVipCardConfig");
export const buyVipCardWithBalanceApi = post<{ cardCategory: NumberLike }>(
  "/tvd/appauth/buyVipCardWithBalance",
);
export const buyVipCardWithWxpayApi = post<{ cardCategory: NumberLike }, { jsApiKey: string }>(
  "/tvd/appauth/buyVipCardWithWxpay",
);

/** `buyServiceVipCardApi` makes the payment's order text of the token. */
export const buyVipCardWithAlipayApi = post<{ cardCategory: NumberLike }, { alipayToken: string }>(
  "/tvd/appauth/buyVipCardWithAlipay",
);
