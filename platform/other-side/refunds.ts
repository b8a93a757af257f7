import { html } from "hono/html";
import { orderOf } from "../world/orders";
import { ordersOf } from "../world/ownOrders/lists";
import { isTaken, may } from "../world/ownOrders/moves";
import { askForRefund, refundsOf } from "../world/ownOrders/refunds";
import { refuse } from "../refusal";
import { button } from "./fields";
import { control, type Section } from "./section";

export default {
  title: "商家退款",
  view: (world) =>
    html`<table data-live id="refunds">
      ${world.engineers.map((engineer) =>
        ordersOf(world, engineer)
          .filter((order) => may(order, "close"))
          .map(({ orderNo }) => {
            const asked = refundsOf(world, engineer).find(({ order_no }) => order_no === orderNo);
            return html`<tr>
              <td>${engineer.info.name}<br /><small>${orderNo}</small></td>
              <td>${asked?.status_desc}</td>
              <td class="actions">${button("申请退款", "askForRefund", { orderNo })}</td>
            </tr>`;
          }),
      )}
    </table>`,
  controls: {
    askForRefund: control<{ orderNo: string; reason: string }>(({ world, body }) => {
      const order = orderOf(world, body.orderNo ?? "");
      if (!isTaken(order)) return refuse("该订单还没有师傅");
      askForRefund(world, order, body.reason ?? "客户不再需要安装");
    }),
  },
} satisfies Section;
