// Additional parts of an order's page.
import * as catalogue from "@/apis/catalogue";
import { answer } from "../answer";
import { orderOf } from "../world/orders";
import { factsOf } from "../world/ownOrders/facts";
import { ownOrder } from "../world/ownOrders/moves";
import { campaignSteps, coursesFor, endNotice } from "../world/ownOrders/orderPage";

export default [
  answer(catalogue.get20250618ActivityOrderInfoApi, ({ world, engineer, body }) =>
    campaignSteps(world, engineer, orderOf(world, body.orderNo)),
  ),
  answer(catalogue.orderCourseList, (call) => ({
    courseList: coursesFor(call, ownOrder(call.world, call.engineer, call.body.orderNo)),
  })),
  answer(catalogue.systemNotifyConfirm, ({ world, engineer, body }) =>
    endNotice(world, engineer, body.confirmType === "emptyRun" ? "showEmptyRunMask" : "showFiveStarMask"),
  ),
  answer(catalogue.installShowApi, ({ world, engineer, body }) => {
    factsOf(ownOrder(world, engineer, body.orderNo)).firstInstallShare = false;
  }),
];
