import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { ownOrder } from "../world/ownOrders/moves";
import { confirmSettlement, settleDetail } from "../world/ownOrders/settlement";

export default [
  answer(catalogue.getSettleDetailApi, ({ world, engineer, body }) =>
    settleDetail(world, ownOrder(world, engineer, body.orderNo)),
  ),
  answer(catalogue.confirmSettleApi, ({ world, engineer, body }) => {
    confirmSettlement(world, ownOrder(world, engineer, body.orderNo));
    return "确认成功，平台正在为您结款";
  }),
];
