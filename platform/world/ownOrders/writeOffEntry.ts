import type { WriteOffEntry } from "@/apis/catalogue";
import { refuse } from "../../refusal";
import type { Engineer } from "../engineers";
import { wantsLockRecord } from "../locks";
import type { Order } from "../orders";
import { slice } from "../slice";
import type { World } from "../world";
import { refuseUntilPaid } from "./charges";
import { orderFor } from "./moves";

/** What the engineer must do before the completion form of an order. */
export const writeOffEntryOf = slice<Order, WriteOffEntry>(({ type, category }) => {
  // A whole home (category 13) is measured room by room.
  if (type === 2 && category === 13) return { isGroundWallMeasure: true };
  // The engineer must film the fault of a lock (category 1) before repairing it.
  if (type === 0 && category === 1) return { needUploadRepairVideo: true };
  return { normalOrder: true };
});

/** Returns what to do before the completion form. Refuses until the customer has paid and the locks are recorded. */
export function enterWriteOff(world: World, engineer: Engineer, orderNo: string): WriteOffEntry {
  const order = orderFor(world, engineer, orderNo, "complete");
  refuseUntilPaid(order);
  if (wantsLockRecord(order)) refuse("请先完成锁体确认");
  return writeOffEntryOf(order);
}
