// Old parts that engineers have returned to the manufacturer.
import { html } from "hono/html";
import { orderOf } from "../world/orders";
import { parcelsUnderWay, receiveParcels, returnOf, wantParcelsAgain } from "../world/ownOrders/partsReturn";
import { button, orderCell } from "./fields";
import { control, type Section } from "./section";

/**
 * `receiveParcels` uses only `orderNo`. `reason` matters to `wantParcelsAgain`, which falls back
 * to a standard text when it is missing, as it is when the button on the page is used.
 */
interface Named {
  orderNo: string;
  reason: string;
}

export default {
  title: "旧件寄回",
  live: true,
  view: (world) => {
    // The same list decides whether the hint below the table appears.
    const orders = parcelsUnderWay(world);
    // An order can have several parcels, so their numbers are joined in one cell: "A1" and "A2"
    // show as "A1、A2". An order without `parcels` gets an empty cell, because `html` prints
    // nothing for undefined.
    return html`<table>
        ${orders.map(
          (order) =>
            html`<tr>
              ${orderCell(order)}
              <td>
                ${returnOf(order)
                  .parcels?.map(({ logisticsNo }) => logisticsNo)
                  .join("、")}
              </td>
              <td class="actions">
                ${button("已收到", "receiveParcels", { orderNo: order.orderNo })}
                ${button("退回重填", "wantParcelsAgain", { orderNo: order.orderNo })}
              </td>
            </tr>`,
        )}
      </table>
      ${orders.length ? "" : html`<p>师傅寄回的旧件会显示在这里。</p>`}`;
  },
  controls: {
    receiveParcels: control<Named>(({ world, body }) => receiveParcels(orderOf(world, body.orderNo))),
    wantParcelsAgain: control<Named>(({ world, body }) =>
      wantParcelsAgain(orderOf(world, body.orderNo), body.reason ?? "快递单号有误，请重新填写"),
    ),
  },
} satisfies Section;
