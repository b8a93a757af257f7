import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { reviewRefund } from "../world/ownOrders/refunds";

export default [
  answer(catalogue.reviewChannelRefundApi, ({ world, engineer, body }) =>
    reviewRefund(world, engineer, String(body.applyId), Number(body.agree) === 1, body.refuseReason),
  ),
];
