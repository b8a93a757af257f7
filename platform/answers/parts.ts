// Parts that the manufacturer sends for an order: requesting and tracking them.
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { ownOrder } from "../world/ownOrders/moves";
import { partsRequestDetail, refreshTrace, requestParts, reshipment } from "../world/ownOrders/partsRequest";

export default [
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
