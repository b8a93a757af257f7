import { post } from "../endpoint";
import type { Flag } from "../records/common";

/** How the completion of this order starts. */
export interface WriteOffEntry {
  normalOrder?: Flag;
  needUploadRepairVideo?: Flag;
  isYsRepair?: Flag;
  /** That it is there says something too. */
  needSignConsentSheet?: Flag;
  isGongniuRepair?: Flag;
  hasGongniuRepairInfo?: Flag;
  isGroundWallMeasure?: Flag;
}

export const canEnterWriteOffPage = post<{ orderNo: string }, WriteOffEntry>(
  "/tvd/apporder/canEnterWriteOffPage",
  { loading: true, loadingTitle: "请求中" },
);
