// Fines and appeals: the back office fines engineers and decides their appeals.
import { html } from "hono/html";
import { refuse } from "../refusal";
import { finedOrders, fineOrder, fineOf, fineRecord, openAppeal, reviewAppeal } from "../world/money/fines";
import { orderOf } from "../world/orders";
import { isTaken } from "../world/ownOrders/moves";
import { button, choice } from "./fields";
import { control, type Section } from "./section";

/**
 * The controls `fineOrder` and `reviewAppeal` have the same names as the imported functions that
 * they call. This isn't recursion: a property name creates no variable, so the calls reach the
 * imports.
 */
export default {
  title: "罚款和申诉",
  // The form offers only orders that somebody has taken. The table alone is marked `data-live`,
  // not the whole section. It has a row for each pair of engineer and fined order, and the comment
  // shown is that of the latest appeal, if there is one. The buttons appear only while the appeal
  // is pending; otherwise the status takes their place.
  view: (world) =>
    html`<form data-do="fineOrder">
        ${choice(
          "订单",
          "orderNo",
          "",
          Object.fromEntries(world.orders.filter(isTaken).map(({ orderNo }) => [orderNo, orderNo])),
        )}
        <label>金额 <input name="amount" inputmode="decimal" value="20" /></label>
        <label>原因 <input name="reason" value="未按约定时间上门" /></label>
        <label>不可申诉的原因 <input name="finalBecause" /></label>
        <button>罚款</button>
      </form>
      <table data-live id="fines">
        ${world.engineers.map((engineer) =>
          finedOrders(world, engineer).map((order) => {
            const { amount, appealStatus } = fineRecord(engineer, order);
            const { orderNo } = order;
            return html`<tr>
              <td>${engineer.info.name}<br /><small>${orderNo}</small></td>
              <td>¥${amount}<br /><small>${fineOf(engineer, order).appeals.at(-1)?.comment}</small></td>
              <td class="actions">
                ${
                  appealStatus === "申诉中"
                    ? html`${button("撤销罚款", "reviewAppeal", { orderNo })}
                      ${button("驳回", "reviewAppeal", { orderNo, refusal: "凭证不足，罚款维持不变" })}`
                    : appealStatus
                }
              </td>
            </tr>`;
          }),
        )}
      </table>`,
  controls: {
    fineOrder: control<{ orderNo: string; amount: number; reason: string; finalBecause: string }>(
      ({ world, body: { orderNo, ...fine } }) => fineOrder(world, orderOf(world, orderNo), fine),
    ),
    /** Keeps the fine if `refusal` gives a reason; otherwise lifts it. */
    reviewAppeal: control<{ orderNo: string; refusal: string }>(({ world, body: { orderNo, refusal } }) => {
      const order = orderOf(world, orderNo);
      // The request names just the order, so the engineer is found by the open appeal: the first
      // one who has such an appeal for this order is taken. If there is none, `refuse` ends the
      // call before anything is decided.
      const engineer =
        world.engineers.find((one) => openAppeal(fineOf(one, order))) ?? refuse("该罚款没有待处理的申诉");
      // The button that lifts the fine sends no `refusal`, so `undefined` arrives here and means
      // that the appeal succeeds.
      reviewAppeal(world, engineer, order, refusal);
    }),
  },
} satisfies Section;
