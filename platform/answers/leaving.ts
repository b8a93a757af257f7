// Refusing, giving up, cancelling and suspending orders.
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { refuse } from "../refusal";
import { ORDER_CONFIG } from "../world/configuration";
import { giveUp, turnDown } from "../world/ownOrders/leaving";
import { cancel } from "../world/ownOrders/moves";
import { SUSPENSION_TYPES, suspendVisit } from "../world/ownOrders/suspending";

export default [
  answer(catalogue.refuseOrder, ({ world, engineer, body }) => {
    if ("operate" in body) return giveUp(world, engineer, body.orderNo);
    if (!ORDER_CONFIG.refuseReasonArr?.[body.refuseNum]) refuse("请选择拒单原因");
    turnDown(world, engineer, body.orderNo);
  }),
  answer(catalogue.cancelInstall, ({ world, engineer, body }) =>
    cancel(world, engineer, body.orderNo, body.cancelReason),
  ),

  answer(catalogue.getDelayInstallConfigApi, () => ({ installTypeConfig: SUSPENSION_TYPES })),
  answer(catalogue.delayAppoint, ({ world, engineer, body }) =>
    suspendVisit(world, engineer, body.orderNo, {
      type: body.delayInstallType,
      remark: body.delayInstallRemark,
      day: body.expectTime,
      picture: body.pic,
    }),
  ),
];
