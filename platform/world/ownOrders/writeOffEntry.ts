import type { WriteOffEntry } from "@/apis/catalogue";
import type { Order } from "../orders";
import { slice } from "../slice";

/** What has to come before the completion of this order. */
export const writeOffEntryOf = slice<Order, WriteOffEntry>(({ type, category }) => {
  // A whole home is measured room by room.
  if (type === 2 && category === 13) return { isGroundWallMeasure: true };
  // What was wrong with a lock has to be seen before it is repaired.
  if (type === 0 && category === 1) return { needUploadRepairVideo: true };
  return { normalOrder: true };
});
