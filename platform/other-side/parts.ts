// Reviewing used parts for the back office, and requested parts for the manufacturer.
import { html } from "hono/html";
import { orderOf } from "../world/orders";
import { answerPartsRequest, partsRequestOf } from "../world/ownOrders/partsRequest";
import { lastUseOf, ownParts, reviewUse, type OwnPart } from "../world/parts";
import { named } from "./accounts";
import { button } from "./fields";
import { byOrder, control, type Section } from "./section";

/**
 * Body of both reviewing controls. The buttons for approval send only `orderNo`, so the absence of
 * `refusal` is what approves.
 */
interface Answer {
  orderNo: string;
  /** Why the used or requested parts are refused; undefined to approve them. */
  refusal: string;
}

export default {
  title: "配件",
  live: true,
  view: (world) => {
    // Only the last use of parts in an order counts here. The `?.` skips orders in which no parts
    // were used.
    const used = world.orders.filter((order) => lastUseOf(order)?.status === "underReview");
    // Independent of the list above: an order can be in both and then gets a row in each part of
    // the table.
    const asked = world.orders.filter((order) => partsRequestOf(order)?.status === 1);
    if (!used.length && !asked.length) return html`<p>没有待审核的配件。</p>`;
    // Both kinds of rows share one table, but each kind calls its own control. The buttons for
    // refusing send a fixed reason, while a direct call of the control can give another.
    return html`<table>
      ${used.map(
        (order) =>
          html`<tr>
            <td><b>使用配件</b> ￥${lastUseOf(order)?.fee}<br /><small>${order.orderNo}</small></td>
            <td class="actions">
              ${button("通过", "reviewPartsUse", { orderNo: order.orderNo })}
              ${button("拒绝", "reviewPartsUse", { orderNo: order.orderNo, refusal: "照片不清晰" })}
            </td>
          </tr>`,
      )}
      ${asked.map(
        (order) =>
          html`<tr>
            <td>
              <b>申请配件</b> ${partsRequestOf(order)?.sent.partType}<br /><small>${order.orderNo}</small>
            </td>
            <td class="actions">
              ${button("寄出", "answerPartsRequest", { orderNo: order.orderNo })}
              ${button("拒绝", "answerPartsRequest", { orderNo: order.orderNo, refusal: "该配件已停产" })}
            </td>
          </tr>`,
      )}
    </table>`;
  },
  controls: {
    reviewPartsUse: control<Answer>(({ world, body }) =>
      reviewUse(world, orderOf(world, body.orderNo), body.refusal),
    ),
    answerPartsRequest: control<Answer>(({ world, body }) =>
      answerPartsRequest(world, orderOf(world, body.orderNo), body.refusal),
    ),
    /** Replaces all parts that the engineer owns. */
    ownParts: control<{ mobile: string; parts: OwnPart[] }>(({ world, body }) => {
      // `named` finds the engineer by mobile number, and the next line changes the array that
      // `ownParts` returns.
      const parts = ownParts(named(world, body.mobile));
      // Replaces the content in place, since assigning a new array would only change a local name.
      // With three parts owned and one in the body, `splice(0, 3, part)` leaves one. A body
      // without `parts` empties the list.
      parts.splice(0, parts.length, ...(body.parts ?? []));
    }),
  },
  reads: {
    // Keyed by mobile number, the same value that the `ownParts` control takes to choose an
    // engineer.
    partsStock: (world) =>
      Object.fromEntries(world.engineers.map((engineer) => [engineer.mobile, ownParts(engineer)])),
    partsUses: (world) => byOrder(world, lastUseOf),
  },
} satisfies Section;
