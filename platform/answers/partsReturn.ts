// Returning old parts to the manufacturer.
import * as catalogue from "@/apis/catalogue";
import type { ServerRecord } from "@/apis/types";
import { answer, WithMessage } from "../answer";
import { pageOf } from "../world/lists";
import { returnConfig, returnFacts, returnsIn, sendBack, TABS } from "../world/ownOrders/partsReturn";
import { orderRow } from "../world/ownOrders/records";

export default [
  answer(catalogue.partsLogisticsListConfigApi, () => ({
    tabConfig: Object.entries(TABS).map(([key, name]) => ({ key, name })),
  })),
  answer(catalogue.partsLogisticsCountApi, ({ world, engineer }) =>
    Object.fromEntries(
      Object.keys(TABS).map((tab) => [`${tab}Count`, returnsIn(world, engineer, tab).length]),
    ),
  ),
  answer(catalogue.partsLogisticsListApi, ({ world, engineer, origin, body }) =>
    pageOf(returnsIn(world, engineer, body.orderTypeLimit), body).map((order) => ({
      ...orderRow(world, engineer, order, origin),
      operates: { partsReturn: "旧件寄回" },
      ...returnFacts(world, order),
    })),
  ),
  answer(catalogue.newGetReturnLogisticsConfigApi, ({ world, engineer, body }) =>
    returnConfig(world, engineer, body.orderNo),
  ),
  answer(catalogue.newAddReturnLogisticsApi, ({ world, engineer, body }) => {
    sendBack(world, engineer, body.orderNo, JSON.parse(body.returnInfos) as ServerRecord[]);
    return new WithMessage("提交成功", {});
  }),
];
