import type { WriteOffEntry } from "@/apis/catalogue";
import type { Work } from "./work";

/** Tells the completion page by which form it begins. */
type WriteOffType = "normal" | "ysRepair" | "ysNotify";

type Start =
  | {
      page: "orderFeedback" | "orderVerification" | "orderMeasuringNew" | "ysConsentSheet";
      type: WriteOffType;
    }
  | { page: "repairVideo" | "addMaintainReport" | "gongniuRepairPage" };

/** Where the completion of an order begins: the first thing that is missing decides. */
export function writeOffStart(entry: WriteOffEntry, order: Work["order"]): Start {
  // Repairs tell first what was wrong.
  const form = String(order.orderType) === "0" ? "orderFeedback" : "orderVerification";

  if (entry.normalOrder) return { page: form, type: "normal" };
  if (entry.needUploadRepairVideo) return { page: "repairVideo" };
  if (entry.isYsRepair) {
    return order.hasRepairReport ? { page: form, type: "ysRepair" } : { page: "addMaintainReport" };
  }
  // False: the customer has signed it already.
  if (entry.needSignConsentSheet !== undefined) {
    return { page: entry.needSignConsentSheet ? "ysConsentSheet" : form, type: "ysNotify" };
  }
  if (entry.isGongniuRepair && !entry.hasGongniuRepairInfo) return { page: "gongniuRepairPage" };
  if (entry.isGroundWallMeasure) return { page: "orderMeasuringNew", type: "normal" };
  return { page: form, type: "normal" };
}
