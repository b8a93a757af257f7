/** Parts on an order: the engineer's own ones, and those that the manufacturer sends. */
import * as catalogue from "@/apis/catalogue";
import { answer, Told } from "../answer";
import { ownOrder } from "../world/ownOrders/moves";
import { partsRequestDetail, refreshTrace, requestParts, reshipment } from "../world/ownOrders/partsRequest";
import { readUse, stockByKind, takeParts } from "../world/parts";

export default [
  answer(catalogue.writeOffPartsConfigApi, ({ engineer }) => stockByKind(engineer)),
  answer(catalogue.applyPartFeeApi, ({ world, engineer, body }) => {
    const order = ownOrder(world, engineer, body.orderNo);
    takeParts(engineer, order, readUse(world, engineer, order, body.useParts));
    return new Told("配件费申请已提交，请等待审核", {});
  }),

  answer(catalogue.applyParts, ({ world, engineer, body }) =>
    requestParts(world, ownOrder(world, engineer, body.orderNo), body),
  ),
  answer(catalogue.orderApplyPartsDetail, ({ world, engineer, body, fileAddress }) =>
    partsRequestDetail(ownOrder(world, engineer, body.orderNo), fileAddress),
  ),
  answer(catalogue.queryReshipPartsDetailApi, ({ world, engineer, body }) =>
    reshipment(ownOrder(world, engineer, body.orderNo)),
  ),
  answer(catalogue.updateKuaidiTraceApi, ({ world, engineer, body }) => ({
    logisticsInfo: refreshTrace(world, ownOrder(world, engineer, body.orderNo)),
  })),
];
