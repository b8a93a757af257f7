// Acceptance for the customer: scanning the QR code of finished work.
import { html } from "hono/html";
import type { PartnerWriteOffState } from "@/apis/catalogue";
import { orderOf } from "../world/orders";
import { acceptanceOf, codelessOf } from "../world/ownOrders/acceptance";
import { isTaken, may } from "../world/ownOrders/moves";
import { walletOf } from "../world/money/wallet";
import { named } from "./accounts";
import { button, orderCell } from "./fields";
import { byOrder, control, type Section } from "./section";

export default {
  title: "客户验收",
  live: true,
  view: (world) => {
    const waiting = world.orders.filter((order) => isTaken(order) && may(order, "complete"));
    if (!waiting.length) return html`<p>没有待核销的订单。</p>`;
    return html`<table>
      ${waiting.map(
        (order) =>
          html`<tr id="${order.orderNo}">
            ${orderCell(order)}
            <td>
              ${
                acceptanceOf(order).isAccepted
                  ? "已验收"
                  : button("扫码验收", "acceptWork", { orderNo: order.orderNo })
              }
            </td>
          </tr>`,
      )}
    </table>`;
  },
  controls: {
    acceptWork: control<{ orderNo: string }>(({ world, body }) => {
      acceptanceOf(orderOf(world, body.orderNo)).isAccepted = true;
    }),
    /**
     * Changes an order's acceptance settings. `guidePicture` explains how to ask for a good review; without it, the app
     * shows none.
     */
    acceptanceTerms: control<{
      orderNo: string;
      info: Partial<PartnerWriteOffState>;
      guidePicture: string;
    }>(({ world, body: { orderNo, info, guidePicture = "" } }) => {
      const acceptance = acceptanceOf(orderOf(world, orderNo));
      Object.assign(acceptance.info, info);
      acceptance.guidePicture = guidePicture;
    }),
    /** Sets how often the engineer can still complete an order without a code. */
    codelessTimes: control<{ mobile: string; leftTimes: number }>(({ world, body }) => {
      codelessOf(named(world, body.mobile)).leftTimes = Number(body.leftTimes ?? 0);
    }),
  },
  reads: {
    reviews: (world) => byOrder(world, (order) => acceptanceOf(order).reviewPicture),
    wallets: (world) =>
      Object.fromEntries(world.engineers.map((engineer) => [engineer.mobile, walletOf(world, engineer)])),
  },
} satisfies Section;
