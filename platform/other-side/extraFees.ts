// Reviewing the extra fees for which engineers have applied.
import { html } from "hono/html";
import type { ExtraFeeConfig } from "@/apis/catalogue";
import { orderOf } from "../world/orders";
import { changeFeeSettings, extraFees, reviewFee, type FeePayer } from "../world/ownOrders/extraFees";
import { button } from "./fields";
import { control, type Section } from "./section";

/**
 * The label for `underReview` is not displayed, because the view shows buttons in that state. It
 * completes the table, so that `STATUS[status]` has an entry for each state named here.
 */
const STATUS = { underReview: "审核中", passed: "已通过", refused: "已驳回" };

export default {
  title: "附加费审核",
  live: true,
  // Both buttons run `reviewFee` with the same `id`; only the presence of `refusal` separates
  // refusing from approving. Once the status has changed, the label takes the place of the
  // buttons, so the table doesn't offer a second decision. `feeSettings` has no form here. If its
  // caller leaves out `payer`, the settings of the platform are changed, and without `settings` an
  // empty object is passed on.
  view: (world) =>
    extraFees(world).length
      ? html`<table>
          ${extraFees(world).map(
            ({ id, orderNo, reasonName, subReason, amount, paidBy, status }) =>
              html`<tr>
                <td>
                  <b>${reasonName} ${subReason}</b><br /><small
                    >${orderNo} ${paidBy === "customer" ? "客户支付" : "平台支付"}</small
                  >
                </td>
                <td>¥${amount}</td>
                <td class="actions">
                  ${
                    status === "underReview"
                      ? html`${button("通过", "reviewFee", { id })}
                        ${button("驳回", "reviewFee", { id, refusal: "照片看不清楚，请补充后重新申请" })}`
                      : STATUS[status]
                  }
                </td>
              </tr>`,
          )}
        </table>`
      : html`<p>还没有师傅申请过附加费。</p>`,
  reads: { extraFees: (world) => extraFees(world) },
  controls: {
    /** Refuses the fee if `refusal` gives a reason; otherwise approves it. */
    reviewFee: control<{ id: number; refusal: string }>(({ world, body: { id = 0, refusal } }) =>
      reviewFee(world, id, refusal),
    ),
    /** Changes fields of the fee settings of a single order. */
    feeSettings: control<{ orderNo: string; payer: FeePayer; settings: ExtraFeeConfig }>(
      ({ world, body: { orderNo, payer = "platform", settings = {} } }) =>
        changeFeeSettings(orderOf(world, orderNo), payer, settings),
    ),
  },
} satisfies Section;
