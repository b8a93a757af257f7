import { post, postWithoutArgs } from "../endpoint";
import type { ServerList } from "../serverList";
import type { NumberLike } from "../types";

export interface FeeApplication {
  title: string;
  desc?: string;
  /** Route key of its page. */
  path?: string;
  /** Why it may not be applied for now. */
  errMsg?: string;
}

export const applyMoneyOperates = post<{ orderNo: string }, ServerList<FeeApplication>>(
  "/tvd/apporder/applyMoneyOperates",
);

/** Kilometres without a fee, and the price of each one more. */
export const getApplyRemoteFeeConfig = postWithoutArgs<{ minDistance: NumberLike; oneKmPrice: NumberLike }>(
  "/tvd/apporder/getApplyRemoteFeeConfig",
);

/** `distancePic` is an object key. */
export const applyRemoteFee = post<{ orderNo: string; distance: NumberLike; distancePic: string }>(
  "/tvd/apporder/applyRemoteFee",
);

export interface ExtraFeeListConfig {
  /** Status keys by the names of their tabs. */
  statusConfig?: Record<string, NumberLike> | never[];
  /** How many have been passed, and how many refused. */
  passedRemind?: NumberLike;
  rejectRemind?: NumberLike;
}

export const applyExtraFeeListConfigApi = postWithoutArgs<ExtraFeeListConfig>(
  "/tvd/apporder/applyExtraFeeListConfig",
);

/** A fee that the engineer has applied for, or charged the customer. */
export interface ExtraFeeRecord {
  id: NumberLike;
  order_no: string;
  /** 1 under review, 2 passed, 3 refused. */
  status: NumberLike;
  /** 1 the platform pays, 2 the customer. */
  charge_from?: NumberLike;
  chargeFrom?: NumberLike;
  /** 0.06 or "6%". */
  customerFeeTaxRate?: NumberLike;
  customer_fee_tax_rate?: NumberLike;
  reason?: string;
  amount?: NumberLike;
  remark?: string;
  create_time?: string;
  /** Why it was refused. */
  reject_reason?: string;
  /** Until then nobody is asked to hurry. */
  remindLeftSeconds?: NumberLike;
  /** Why it cannot be applied for again. */
  failReason?: string;
  pic?: ServerList<string>;
}

/** By status, or all of one order. */
export const applyExtraFeeListApi = post<
  { status?: NumberLike; orderNo?: string; page?: number; pageSize?: number },
  { list: ServerList<ExtraFeeRecord> }
>("/tvd/apporder/applyExtraFeeList");

/** Asks the reviewers to hurry. */
export const remindExtraFeeReviewApi = post<{ id: NumberLike }>("/tvd/apporder/remindExtraFeeReview");
