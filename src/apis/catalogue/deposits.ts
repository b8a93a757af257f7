import { get, post, postWithoutArgs } from "../endpoint";
import type { JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";
import type { AccountRights } from "./growth";

export const getDepositRightsConfigApi = postWithoutArgs("/tvd/appuser/getDepositRightsConfig", {
  loading: true,
  loadingTitle: "获取信息中",
});

export interface DepositStanding extends Partial<AccountRights> {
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
  /** JSON list of object keys. */
  depositPics: JsonText<string[]>;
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

/** One payment. */
export interface DepositRecord {
  tradeId: NumberLike;
  amount: NumberLike;
  tradeTime: string;
  /** Only with the number 0 it can be asked back. */
  depositStatus: number;
  /** The same in words. */
  depositStatusDesc?: string;
}

export const getDepositRecords = postWithoutArgs<{ depositRecords: ServerList<DepositRecord> }>(
  "/tvd/appauth/getDepositRecords",
);
export const getDepositDeductRecords = postWithoutArgs("/tvd/appauth/getDepositDeductRecords");
export const getDepositRequestAmount = post<ServerRecord>("/tvd/appauth/getDepositRequestAmount");
export const checkDepositAuthStatus = post<ServerRecord>("/tvd/appauth/checkDepositAuthStatus");

// Deferred payment: the deposit is kept back from what orders earn

export const openDepositCacheApi = postWithoutArgs("/tvd/appauth/openDepositCache", {
  loading: true,
  loadingTitle: "开启中",
});
export const closeDepositCacheApi = postWithoutArgs("/tvd/appauth/closeDepositCache");

/** What an order has paid into it. */
export interface DeferralRecord {
  orderNo?: string;
  amount?: NumberLike;
  tradeTime?: string;
}

export const getDepositCacheRecordsApi = postWithoutArgs<ServerList<DeferralRecord>>(
  "/tvd/appauth/getDepositCacheRecords",
);

/** What is put aside for the deposit, and what is still missing. */
export const getDepositCacheInfoApi = postWithoutArgs<{
  depositCacheAmount: NumberLike;
  needCacheAmount: NumberLike;
}>("/jtvd/m/account/settlement/getDepositCacheInfo");

// Paying with Alipay: the token of a purchase becomes the order text for the phone's payment call

export const alipayDepositGet = get<{ alipayToken: string }, { url: string }>(
  "/tvd/alipay/serviceVendorDeposit",
  { removeIsApp: true },
);
