import type { WriteOffEntry } from "@/apis/catalogue";
import type { Order } from "../orders";
import { slice } from "../slice";

/** What has to come before the completion of this order. */
export const writeOffEntryOf = slice<Order, WriteOffEntry>(({ type, category }) =>
  // A whole home is measured room by room.
  type === 2 && category === 13 ? { isGroundWallMeasure: true } : { normalOrder: true },
);
