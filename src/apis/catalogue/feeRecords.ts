import { post, postWithoutArgs } from "../endpoint";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export interface FeeApplication {
  title: string;
  desc?: string;
  /** Route key of the page on which the engineer applies for this fee. */
  path?: string;
  /** Why the engineer cannot apply for this fee now. */
  errMsg?: string;
}

export const applyMoneyOperates = post<{ orderNo: string }, ServerList<FeeApplication>>(
  "/tvd/apporder/applyMoneyOperates",
);

/** Returns the distance in kilometres without a fee, and the price of each further kilometre. */
export const getApplyRemoteFeeConfig = postWithoutArgs<{ minDistance: NumberLike; oneKmPrice: NumberLike }>(
  "/tvd/apporder/getApplyRemoteFeeConfig",
  { needs: true },
);

/** Applies for a fee for a long way. `distancePic` is an object key. */
export const applyRemoteFee = post<{ orderNo: string; distance: NumberLike; distancePic: string }>(
  "/tvd/apporder/applyRemoteFee",
);

export interface ExtraFeeListConfig {
  /** The value of `status` for each tab of the fee records, by the title of the tab. */
  statusConfig?: Record<string, NumberLike> | never[];
  /** Number of approved applications for a fee. */
  passedRemind?: NumberLike;
  /** Number of refused applications for a fee. */
  rejectRemind?: NumberLike;
}

export const applyExtraFeeListConfigApi = postWithoutArgs<ExtraFeeListConfig>(
  "/tvd/apporder/applyExtraFeeListConfig",
);

/** A fee that the engineer has applied for, or charged the customer. */
export interface ExtraFeeRecord {
  id: NumberLike;
  order_no: string;
  /** 1 under review, 2 approved, 3 refused. */
  status: NumberLike;
  /** Who pays: 1 the platform, 2 the customer. Some answers call this field `chargeFrom`. */
  charge_from?: NumberLike;
  chargeFrom?: NumberLike;
  /** The commission on the fee, as 0.06 or "6%". Some answers call this field `customer_fee_tax_rate`. */
  customerFeeTaxRate?: NumberLike;
  customer_fee_tax_rate?: NumberLike;
  reason?: string;
  amount?: NumberLike;
  remark?: string;
  create_time?: string;
  /** Why the fee was refused. */
  reject_reason?: string;
  /** Seconds until the engineer can ask the reviewers to hurry. */
  remindLeftSeconds?: NumberLike;
  /** Why the engineer cannot apply for this fee again. */
  failReason?: string;
  pic?: ServerList<string>;
}

/** Returns the fees with a status, or all fees of an order. */
export const applyExtraFeeListApi = post<
  { status?: NumberLike; orderNo?: string; page?: number; pageSize?: number },
  { list: ServerList<ExtraFeeRecord> }
>("/tvd/apporder/applyExtraFeeList");

/** Asks the reviewers to hurry. */
export const remindExtraFeeReviewApi = post<{ id: NumberLike }>("/tvd/apporder/remindExtraFeeReview");
