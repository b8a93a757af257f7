// Orders for measuring, and orders whose goods must be inspected first.
import { html } from "hono/html";
import type { InspectionConfig } from "@/apis/catalogue";
import { orderOf } from "../world/orders";
import { inspectionOf, risksOf } from "../world/ownOrders/inspection";
import { measuringOf } from "../world/ownOrders/measuring";
import { button } from "./fields";
import { give, type Given } from "./giving";
import { byOrder, control, type Section } from "./section";

const mobile = "13800000001";

export default {
  title: "测量与验货",
  view: () =>
    html`<p>给师傅 ${mobile} 一个已上门的订单：</p>
      ${button("窗帘测量", "giveOrder", { mobile, stage: "signedIn", type: 2, category: 2 })}
      ${button("全屋测量", "giveOrder", { mobile, stage: "signedIn", type: 2, category: 13 })}
      ${button("需要验货的安装", "giveInspection", { mobile })}`,
  controls: {
    /** Gives an order like `giveOrder`, but its goods must be inspected. `terms` changes the questions. */
    giveInspection: control<Given & { terms: InspectionConfig }>(({ world, body }) => {
      const { terms, ...fields } = body;
      const inspection = inspectionOf(give(world, fields));
      inspection.isDue = true;
      Object.assign(inspection.terms, terms);
    }),
    /** Requires that the engineer explains the risks to the customer. */
    askForRisks: control<{ orderNo: string }>(({ world, body }) => {
      risksOf(orderOf(world, body.orderNo)).isDue = true;
    }),
  },
  reads: {
    measurements: (world) => byOrder(world, measuringOf),
    inspections: (world) =>
      byOrder(world, (order) => ({ inspection: inspectionOf(order).sent, risks: risksOf(order).sent })),
  },
} satisfies Section;
