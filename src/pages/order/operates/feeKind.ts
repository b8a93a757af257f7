import type { OrderFees } from "@/apis/records/order";

/** Of "基础自费" only the work is paid; with the other two the engineer has to say whether there is a modification. */
export type FeeKind = "改装自费" | "客户自费" | "基础自费";

/** What the customer pays himself; nothing when the platform pays it all. */
export function feeKindOf({ baseFee, refitFee, refitFeeHint }: OrderFees): FeeKind | undefined {
  if (!Number(baseFee)) return undefined;
  if (Number(baseFee) === 1) return Number(refitFee) === 2 ? "改装自费" : undefined;
  return Number(refitFeeHint) === 1 ? "客户自费" : "基础自费";
}
