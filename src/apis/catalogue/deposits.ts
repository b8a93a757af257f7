import { get, post, postWithoutArgs } from "../endpoint";
import type { JsonText } from "../records/common";
import type { ServerList } from "../serverList";
import type { NumberLike, ServerRecord } from "../types";
import type { AccountRights } from "./growth";

export const getDepositRightsConfigApi = postWithoutArgs("/tvd/appuser/getDepositRightsConfig", {
  loading: true,
  loadingTitle: "获取信息中",
});

export interface DepositInfo extends Partial<AccountRights> {
  depositLevel: NumberLike;
  depositLevelRatio: NumberLike;
  /** The deposit that the platform holds now. */
  depositAmount: NumberLike;
  /** What the engineer still has to pay for this level. */
  leftDepositAmount: NumberLike;
  totalDepositAmount: NumberLike;
  cityLevelDeposit: NumberLike;
  /** Balance of the wallet. */
  balance: NumberLike;
  /** 1 if the deposit is paid from the engineer's earnings (deferred payment). */
  depositCacheActive: NumberLike;
  /** The city of the engineer's service area; empty if there is none yet. */
  serviceAreasCity: string;
}

export const getDepositAmountAndLevel = post<{ activity?: "depositGroup" }, DepositInfo>(
  "/tvd/appauth/getDepositLevelAndAmount",
  { needs: true },
);

export interface DepositPayment {
  moneyToPay: NumberLike;
  depositLevelRatio?: NumberLike;
  groupCode?: string;
}

/** Starts a payment with Alipay. Pass the token to `alipayDepositGet`. */
export const alipayDepositPost = post<DepositPayment, { alipayToken: string }>("/tvd/appauth/alipayDeposit");
export const wxPayDeposit = post<DepositPayment, { jsApiKey: string }>("/tvd/appauth/wxPayDeposit");
export const balanceDeposit = post<DepositPayment>("/tvd/appauth/balanceDeposit", {
  loading: true,
  loadingTitle: "缴纳中",
  movesMoney: true,
});

export interface OfflineDeposit {
  /** 0 Alipay, 1 bank transfer. */
  payType: NumberLike;
  depositFee: NumberLike;
  depositTime: string;
  /** Object keys of the proofs of payment. */
  depositPics: JsonText<string[]>;
  depositSerialNo: string;
  depositLevelRatio: NumberLike;
  moneyToPay: NumberLike;
}

/** Reports a deposit that the engineer has paid outside of the app. */
export const offlineDepositCert = post<OfflineDeposit>("/tvd/appauth/offlineDepositCert");
export const backDeposit = post<{ tradeId: NumberLike; reason: string; comment: string }>(
  "/tvd/appauth/backDeposit",
  { loading: true, loadingTitle: "提交申请中" },
);

/** A payment of the deposit. */
export interface DepositRecord {
  tradeId: NumberLike;
  amount: NumberLike;
  tradeTime: string;
  /** The deposit can only be paid back if this is the number 0. */
  depositStatus: number;
  /** `depositStatus` as text. */
  depositStatusDesc?: string;
}

export const getDepositRecords = postWithoutArgs<{ depositRecords: ServerList<DepositRecord> }>(
  "/tvd/appauth/getDepositRecords",
);
export const getDepositDeductRecords = postWithoutArgs("/tvd/appauth/getDepositDeductRecords");
export const getDepositRequestAmount = post<ServerRecord>("/tvd/appauth/getDepositRequestAmount");
export const checkDepositAuthStatus = post<ServerRecord>("/tvd/appauth/checkDepositAuthStatus");

// Deferred payment: the deposit is deducted from the earnings of each order

export const openDepositCacheApi = postWithoutArgs("/tvd/appauth/openDepositCache", {
  loading: true,
  loadingTitle: "开启中",
});
export const closeDepositCacheApi = postWithoutArgs("/tvd/appauth/closeDepositCache");

/** The part of an order's earnings that went into the deposit. */
export interface DeferralRecord {
  orderNo?: string;
  amount?: NumberLike;
  tradeTime?: string;
}

export const getDepositCacheRecordsApi = postWithoutArgs<ServerList<DeferralRecord>>(
  "/tvd/appauth/getDepositCacheRecords",
);

/** Returns how much of the engineer's earnings has gone into the deposit so far, and how much is still missing. */
export const getDepositCacheInfoApi = postWithoutArgs<{
  depositCacheAmount: NumberLike;
  needCacheAmount: NumberLike;
}>("/jtvd/m/account/settlement/getDepositCacheInfo");

/** Returns the order text with which the phone opens Alipay, for the token of a payment. */
export const alipayDepositGet = get<{ alipayToken: string }, { url: string }>(
  "/tvd/alipay/serviceVendorDeposit",
  { removeIsApp: true },
);
