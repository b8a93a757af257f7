/** What the app asks before it opens the page of an operation. */
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { refuse } from "../refusal";
import { wantsLockRecord } from "../world/locks";
import { refuseUntilPaid } from "../world/ownOrders/charges";
import { orderFor } from "../world/ownOrders/moves";
import { writeOffEntryOf } from "../world/ownOrders/writeOffEntry";

export default [
  answer(catalogue.canEnterWriteOffPage, ({ world, engineer, body }) => {
    const order = orderFor(world, engineer, body.orderNo, "complete");
    refuseUntilPaid(order);
    if (wantsLockRecord(order)) refuse("请先完成锁体确认");
    return writeOffEntryOf(order);
  }),
];
