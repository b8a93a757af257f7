import type { ExtraFeeListConfig, ExtraFeeRecord } from "@/apis/catalogue/feeRecords";
import type { NumberLike } from "@/apis/types";
import { accMul } from "@/common/utils/numbers";

export interface FeeTab {
  name: string;
  /** The status of the fees in this tab; empty for the tab with all fees. */
  key: NumberLike;
  count: number;
}

/** Returns a tab for all records, and one for each status in the servers' order. */
export function feeTabs({ statusConfig, passedRemind, rejectRemind }: ExtraFeeListConfig): FeeTab[] {
  const counts: Record<string, NumberLike | undefined> = { 通过: passedRemind, 被驳回: rejectRemind };
  const tabs = Object.entries(statusConfig ?? {}).map(([name, key]) => ({
    name,
    key,
    count: Number(counts[name]) || 0,
  }));
  return [{ name: "全部", key: "", count: 0 }, ...tabs];
}

const isSet = (rate?: NumberLike) => rate != null && rate !== "" && Number(rate) !== 0;

/**
 * Returns the reduced commission rate of a customer's fee as text; empty if it is not reduced. The servers send 0.06 or
 * "6%".
 */
export function taxRateText({ customerFeeTaxRate, customer_fee_tax_rate }: Partial<ExtraFeeRecord>): string {
  const rate = [customerFeeTaxRate, customer_fee_tax_rate].find(isSet);
  if (rate === undefined) return "";
  return `抽佣减免至${String(rate).endsWith("%") ? rate : `${accMul(rate, 100)}%`}`;
}

/** Returns whether the customer pays the fee, not the platform. */
export const isCustomerType = ({ charge_from, chargeFrom }: Partial<ExtraFeeRecord>) =>
  Number(charge_from || chargeFrom) === 2;

export const REFUSED = 3;

/** Returns the page on which the engineer applies for a fee again. Records name a remote fee only in their text. */
export const pageToApplyAgain = ({ reason }: Partial<ExtraFeeRecord>) =>
  /^(海尔)?远程费/.test(reason ?? "") ? "remoteFeeApply" : "extraFeeApplyIndex";

export const idsOf = (fees: ExtraFeeRecord[]) => fees.map(({ id }) => String(id));

/** Returns the applications to the platform that are not among the `known` ids. */
export const appliedSince = (fees: ExtraFeeRecord[], known: string[]) =>
  fees.filter((fee) => !known.includes(String(fee.id)) && !isCustomerType(fee));
