// Serial numbers of a lock brand that registers every panel and lock body.
import * as catalogue from "@/apis/catalogue";
import type { YsLockReport } from "@/apis/catalogue";
import { answer, type Sent } from "../answer";
import { checkSerial, lockBodiesFor, locksOf, recordLocks } from "../world/locks";
import { ownOrder } from "../world/ownOrders/moves";

export default [
  answer(catalogue.ysCheckSnApi, ({ world, engineer, body }) => {
    ownOrder(world, engineer, body.orderNo);
    return checkSerial(body.sn, body.type);
  }),
  answer(catalogue.ysPartsListApi, ({ body }) => lockBodiesFor(body.skuNo)),

  answer(catalogue.getOrderLockCountApi, ({ world, engineer, body }) => ({
    lockCount: locksOf(ownOrder(world, engineer, body.orderNo)).count,
  })),
  answer(
    catalogue.getYsSnInfoApi,
    ({ world, engineer, body }) => locksOf(ownOrder(world, engineer, body.orderNo)).recorded ?? [],
  ),
  answer(catalogue.ysAddSnInfoApi, ({ world, engineer, body }) =>
    recordLocks(ownOrder(world, engineer, body.orderNo), JSON.parse(body.snInfo) as Sent<YsLockReport>[]),
  ),
];
