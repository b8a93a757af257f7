// Asking the platform to give an order to another engineer or to close it, and giving up its street.
import * as catalogue from "@/apis/catalogue";
import { answer, WithMessage } from "../answer";
import { dropStreet, handingOverConfig, handOver } from "../world/ownOrders/handingOver";

export default [
  answer(catalogue.applyReassignCloseReasonsApi, ({ world, engineer, body }) =>
    handingOverConfig(world, engineer, body.orderNo),
  ),
  answer(catalogue.applyReassignOrCloseApi, ({ world, engineer, body }) => {
    handOver(world, engineer, body);
    return new WithMessage(body.type === "reassign" ? "改派申请已提交" : "关单申请已提交", {});
  }),
  answer(catalogue.deleteContractStreetApi, ({ world, engineer, body }) => {
    dropStreet(world, engineer, body.orderNo);
    return new WithMessage("该街道已移出您的服务范围", {});
  }),
];
