import type { FeeApplication } from "@/apis/catalogue/feeRecords";
import { listOf, type ServerList } from "@/apis/serverList";

/** The servers tell these by their titles alone. */
const PAGES: Record<string, string> = {
  海尔远程费申请: "remoteFeeApply",
  附加费申请: "extraFeeApplyIndex",
};

/** What an engineer may apply for on an order, in the order in which it is shown. */
export const feeKinds = (answer: ServerList<FeeApplication>): FeeApplication[] =>
  listOf(answer)
    .map((kind) => ({ ...kind, path: PAGES[kind.title] ?? kind.path }))
    .reverse();
