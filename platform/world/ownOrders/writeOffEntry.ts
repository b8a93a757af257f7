import type { WriteOffEntry } from "@/apis/catalogue";
import { refuse } from "../../refusal";
import type { Engineer } from "../engineers";
import { wantsLockRecord } from "../locks";
import type { Order } from "../orders";
import { slice } from "../slice";
import type { World } from "../world";
import { refuseUntilPaid } from "./charges";
import { orderFor } from "./moves";

/** What has to come before the completion of this order. */
export const writeOffEntryOf = slice<Order, WriteOffEntry>(({ type, category }) => {
  // A whole home is measured room by room.
  if (type === 2 && category === 13) return { isGroundWallMeasure: true };
  // What was wrong with a lock has to be seen before it is repaired.
  if (type === 0 && category === 1) return { needUploadRepairVideo: true };
  return { normalOrder: true };
});

/** The app asks before it opens the completion form. */
export function enterWriteOff(world: World, engineer: Engineer, orderNo: string): WriteOffEntry {
  const order = orderFor(world, engineer, orderNo, "complete");
  refuseUntilPaid(order);
  if (wantsLockRecord(order)) refuse("请先完成锁体确认");
  return writeOffEntryOf(order);
}
