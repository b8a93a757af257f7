import { post } from "../endpoint";
import type { Flag } from "../records/common";

/** What decides with which page the completion of an order starts. */
export interface WriteOffEntry {
  normalOrder?: Flag;
  needUploadRepairVideo?: Flag;
  isYsRepair?: Flag;
  /** Missing if the order needs no consent sheet; false if the customer has signed it. */
  needSignConsentSheet?: Flag;
  isGongniuRepair?: Flag;
  hasGongniuRepairInfo?: Flag;
  isGroundWallMeasure?: Flag;
}

export const canEnterWriteOffPage = post<{ orderNo: string }, WriteOffEntry>(
  "/tvd/apporder/canEnterWriteOffPage",
  { loading: true, loadingTitle: "请求中" },
);
