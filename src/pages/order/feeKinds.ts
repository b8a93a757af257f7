import type { FeeApplication } from "@/apis/catalogue/feeRecords";
import { listOf, type ServerList } from "@/apis/serverList";

/** Pages for fees that the servers identify only by their title. */
const PAGES: Record<string, string> = {
  海尔远程费申请: "remoteFeeApply",
  附加费申请: "extraFeeApplyIndex",
};

/** Returns the fees that an engineer can apply for on an order, in the order in which they are shown. */
export const feeKinds = (answer: ServerList<FeeApplication>): FeeApplication[] =>
  listOf(answer)
    .map((kind) => ({ ...kind, path: PAGES[kind.title] ?? kind.path }))
    .reverse();
