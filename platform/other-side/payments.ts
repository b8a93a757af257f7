/*
 * Shows the payments of the world and lets somebody pay one by its key. The button sends the key
 * to `payByKey`, which leaves the payment itself to `pay`.
 */
import { html } from "hono/html";
import { refuse } from "../refusal";
import { pay, payments, tradeStatus } from "../world/money/payments";
import { button } from "./fields";
import { control, type Section } from "./section";

export default {
  title: "付款",
  live: true,
  view: (world) =>
    html` <table>
        ${payments(world).map(
          (payment) =>
            html`<tr>
              <td>${payment.purpose}</td>
              <td>¥${payment.amount}</td>
              <td>${payment.paidAt ? "已付款" : button("付款", "payByKey", { key: payment.key })}</td>
            </tr>`,
        )}
      </table>
      ${payments(world).length ? "" : html`<p>App 发起的付款会显示在这里。</p>`}`,
  reads: {
    // `onPaid` is overwritten with undefined, which JSON leaves out. `status` is worked out at
    // each reading.
    payments: (world) =>
      payments(world).map((payment) => ({ ...payment, onPaid: undefined, status: tradeStatus(payment) })),
  },
  controls: {
    payByKey: control<{ key: string }>(({ world, body }) => {
      // `pay` reports by its result whether it worked, and a falsy one becomes a refusal.
      if (!pay(world, body.key ?? "")) refuse("没有这笔付款");
    }),
  },
} satisfies Section;
