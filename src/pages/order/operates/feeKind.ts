import type { OrderFees } from "@/apis/records/order";

/**
 * With "基础自费" the customer pays only for the work. With the others the engineer has to say whether there is a
 * modification.
 */
export type FeeKind = "改装自费" | "客户自费" | "基础自费";

/** Returns what the customer pays; undefined if the platform pays everything. */
export function feeKindOf({ baseFee, refitFee, refitFeeHint }: OrderFees): FeeKind | undefined {
  if (!Number(baseFee)) return undefined;
  if (Number(baseFee) === 1) return Number(refitFee) === 2 ? "改装自费" : undefined;
  return Number(refitFeeHint) === 1 ? "客户自费" : "基础自费";
}
