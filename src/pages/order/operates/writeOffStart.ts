import type { WriteOffEntry } from "@/apis/catalogue";
import type { Work } from "./work";

/** The kind of write-off, which is sent with the completion form. */
type WriteOffType = "normal" | "ysRepair" | "ysNotify";

type Start =
  | {
      page: "orderFeedback" | "orderVerification" | "orderMeasuringNew" | "ysConsentSheet";
      type: WriteOffType;
    }
  | { page: "repairVideo" | "addMaintainReport" | "gongniuRepairPage" };

/** Returns the first page of a write-off: the one for the first thing that is still missing. */
export function writeOffStart(entry: WriteOffEntry, order: Work["order"]): Start {
  // Repairs start with a description of the fault.
  const form = String(order.orderType) === "0" ? "orderFeedback" : "orderVerification";

  if (entry.normalOrder) return { page: form, type: "normal" };
  if (entry.needUploadRepairVideo) return { page: "repairVideo" };
  if (entry.isYsRepair) {
    return order.hasRepairReport ? { page: form, type: "ysRepair" } : { page: "addMaintainReport" };
  }
  // The consent sheet comes first, unless the customer has already signed it (false).
  if (entry.needSignConsentSheet !== undefined) {
    return { page: entry.needSignConsentSheet ? "ysConsentSheet" : form, type: "ysNotify" };
  }
  if (entry.isGongniuRepair && !entry.hasGongniuRepairInfo) return { page: "gongniuRepairPage" };
  if (entry.isGroundWallMeasure) return { page: "orderMeasuringNew", type: "normal" };
  return { page: form, type: "normal" };
}
