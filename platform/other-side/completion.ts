/** What the merchant wants recorded when an order is completed, and what the engineer has handed in. */
import { html } from "hono/html";
import type { WriteOffInfo } from "@/apis/catalogue";
import { orderOf } from "../world/orders";
import { completionOf } from "../world/ownOrders/completion";
import { control, type Section } from "./section";

export default {
  title: "核销",
  live: true,
  view: (world) => {
    const done = world.orders.filter((order) => completionOf(order).handedIn);
    if (!done.length) return html`<p>还没有师傅提交过核销。</p>`;
    return html`${done.map(
      (order) =>
        html`<details>
          <summary>${order.orderNo} ${order.products[0]?.productTypeName}</summary>
          <pre>${JSON.stringify(completionOf(order).handedIn, null, 2)}</pre>
        </details>`,
    )}`;
  },
  controls: {
    /** Any field of what the app is told of the form. */
    completionForm: control<{ orderNo: string; info: Partial<WriteOffInfo> }>(({ world, body }) => {
      Object.assign(completionOf(orderOf(world, body.orderNo)).info, body.info);
    }),
  },
  reads: {
    completions: (world) =>
      Object.fromEntries(
        world.orders
          .map((order) => [order.orderNo, completionOf(order)] as const)
          .filter(([, { handedIn, saved }]) => handedIn || Object.keys(saved).length),
      ),
  },
} satisfies Section;
