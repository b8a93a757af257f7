/** Orders that begin with an inspection of the goods, or are there to be measured. */
import { html } from "hono/html";
import type { InspectionConfig } from "@/apis/catalogue";
import { orderOf } from "../world/orders";
import { inspectionOf, risksOf } from "../world/ownOrders/inspection";
import { addOwnOrder, type Sample } from "../world/ownOrders/seed";
import { measuringOf } from "../world/ownOrders/measuring";
import { named } from "./accounts";
import { button } from "./fields";
import { control, type Section } from "./section";

const mobile = "13800000001";

export default {
  title: "测量与验货",
  view: () =>
    html`<p>给师傅 ${mobile} 一个已上门的订单：</p>
      ${button("窗帘测量", "giveOrder", { mobile, stage: "signedIn", type: 2, category: 2 })}
      ${button("全屋测量", "giveOrder", { mobile, stage: "signedIn", type: 2, category: 13 })}
      ${button("需要验货的安装", "giveInspection", { mobile })}`,
  controls: {
    /** An order like that of `giveOrder`, whose goods have to be inspected; `terms` changes what is asked. */
    giveInspection: control<Partial<Sample> & { mobile: string; terms: InspectionConfig }>(
      ({ world, body }) => {
        const { mobile, terms, stage = "signedIn", ...fields } = body;
        const order = addOwnOrder(world, named(world, mobile), { stage, ...fields });
        const inspection = inspectionOf(order);
        inspection.isDue = true;
        Object.assign(inspection.terms, terms);
      },
    ),
    /** The customer has to hear of the risks. */
    askForRisks: control<{ orderNo: string }>(({ world, body }) => {
      risksOf(orderOf(world, body.orderNo)).isDue = true;
    }),
  },
  reads: {
    measurements: (world) =>
      Object.fromEntries(world.orders.map((order) => [order.orderNo, measuringOf(order)])),
    inspections: (world) =>
      Object.fromEntries(
        world.orders.map((order) => [
          order.orderNo,
          { inspection: inspectionOf(order).sent, risks: risksOf(order).sent },
        ]),
      ),
  },
} satisfies Section;
