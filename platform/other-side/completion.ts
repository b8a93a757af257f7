// Completion forms: their settings, and what engineers have submitted.
import { html } from "hono/html";
import type { WriteOffInfo } from "@/apis/catalogue";
import { orderOf } from "../world/orders";
import { completionOf } from "../world/ownOrders/completion";
import { folded } from "./fields";
import { byOrder, control, type Section } from "./section";

export default {
  title: "核销",
  live: true,
  view: (world) => {
    const done = world.orders.filter((order) => completionOf(order).handedIn);
    if (!done.length) return html`<p>还没有师傅提交过核销。</p>`;
    return html`${done.map((order) =>
      folded(
        `completion-${order.orderNo}`,
        `${order.orderNo} ${order.products[0]?.productTypeName}`,
        completionOf(order).handedIn,
      ),
    )}`;
  },
  controls: {
    /** Changes the settings that the app loads for an order's completion form. */
    completionForm: control<{ orderNo: string; info: Partial<WriteOffInfo> }>(({ world, body }) => {
      Object.assign(completionOf(orderOf(world, body.orderNo)).info, body.info);
    }),
  },
  reads: {
    completions: (world) =>
      byOrder(world, (order) => {
        const completion = completionOf(order);
        return completion.handedIn || Object.keys(completion.saved).length ? completion : undefined;
      }),
  },
} satisfies Section;
