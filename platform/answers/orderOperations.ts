/** What the app asks before it opens the page of an operation. */
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { customerPays, refuseUntilPaid } from "../world/ownOrders/charges";
import { orderFor, ownOrder } from "../world/ownOrders/moves";
import { writeOffEntryOf } from "../world/ownOrders/writeOffEntry";

export default [
  answer(catalogue.canEnterWriteOffPage, ({ world, engineer, body }) => {
    const order = orderFor(world, engineer, body.orderNo, "complete");
    refuseUntilPaid(order);
    return writeOffEntryOf(order);
  }),
  answer(catalogue.applyMoneyOperates, ({ world, engineer, body }) => [
    {
      title: "附加费申请",
      desc: "安装中产生的额外费用",
      path: "extraFeeApplyIndex",
      errMsg: customerPays(ownOrder(world, engineer, body.orderNo)) ? "客户自费单不支持申请附加费" : "",
    },
    { title: "海尔远程费申请", desc: "上门距离超过 20 公里时可以申请", path: "remoteFeeApply" },
  ]),
  answer(catalogue.orderApplyPartsDetail, ({ world, engineer, body }) => {
    ownOrder(world, engineer, body.orderNo);
    return { applyPartsStatus: "0" };
  }),
];
