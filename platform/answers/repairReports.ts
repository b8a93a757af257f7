// Repair reports for the lock brand that registers serial numbers.
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { owesForVisit } from "../world/ownOrders/doorFee";
import { ownOrder } from "../world/ownOrders/moves";
import {
  REPAIR_OPTIONS,
  repairTarget,
  saveReport,
  storedReport,
  untrackedProducts,
} from "../world/repairReports";

export default [
  answer(catalogue.getRepairOptionsApi, ({ world, engineer, body }) => {
    ownOrder(world, engineer, body.orderNo);
    return REPAIR_OPTIONS;
  }),
  answer(catalogue.getTargetItemsApi, untrackedProducts),
  answer(catalogue.getRepairTargetItemsApi, ({ body }) => repairTarget(body.targetName)),
  answer(catalogue.getRepairReportDetailApi, ({ world, engineer, body }) =>
    storedReport(ownOrder(world, engineer, body.orderNo)),
  ),
  answer(catalogue.addOrEditRepairReportApi, ({ world, engineer, body, fileAddress }) =>
    saveReport(ownOrder(world, engineer, body.orderNo), body, fileAddress),
  ),
  answer(catalogue.getNeedForDoorFeeApi, ({ world, engineer, body }) => ({
    need: owesForVisit(ownOrder(world, engineer, body.orderNo)),
  })),
];
