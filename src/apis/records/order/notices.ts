import type { ServerList } from "../../serverList";
import type { Flag } from "../common";

/** Notices that the servers want the engineer to read on the order's page. */
export interface OrderNotices {
  showFiveStarMask?: Flag;
  /** The lines of the notice, or false. */
  showOrderServiceNotice?: ServerList<string> | false;
  showEmptyRunMask?: Flag;
}
