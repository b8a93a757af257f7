import type { ServerList } from "../../serverList";
import type { Flag } from "../common";

/** Notices that the engineer has to read on the order's page. */
export interface OrderNotices {
  showFiveStarMask?: Flag;
  /** The lines of the service notice, or false if there is none. */
  showOrderServiceNotice?: ServerList<string> | false;
  showEmptyRunMask?: Flag;
}
