import type { OrderFees } from "@/apis/records/order";

/**
 * What the customer pays: only a modification (改装自费), the work and any modification (客户自费), or only the work (基础自费).
 */
export type FeeKind = "改装自费" | "客户自费" | "基础自费";

/** Returns what the customer pays; undefined if the platform pays everything. */
export function feeKindOf({ baseFee, refitFee, refitFeeHint }: OrderFees): FeeKind | undefined {
  if (!Number(baseFee)) return undefined;
  if (Number(baseFee) === 1) return Number(refitFee) === 2 ? "改装自费" : undefined;
  return Number(refitFeeHint) === 1 ? "客户自费" : "基础自费";
}
