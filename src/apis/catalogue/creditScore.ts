import { post, postWithoutArgs } from "../endpoint";
import type { Flag } from "../records/common";

export interface CreditScoreHint {
  /** A hint about the engineer's service credit score, as HTML; empty or false if there is none. */
  maskHint?: string | boolean;
  needPayDeposit?: Flag;
  needSupDeposit?: Flag;
  needExam?: Flag;
}

export const getServiceCreditScoreInfoApi = post<{ mask: 1 }, CreditScoreHint>(
  "/tvd/appuser/getServiceCreditScoreInfo",
);
export const readCreditScoreHintApi = postWithoutArgs("/tvd/appuser/readCreditScoreHint");
