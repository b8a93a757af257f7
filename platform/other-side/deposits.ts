// Decisions of the back office about deposits.
import { html } from "hono/html";
import { answerRefund, depositNamed, depositsOf, findTransfer } from "../world/money/deposits";
import type { NumberLike } from "@/apis/types";
import { named } from "./accounts";
import { button } from "./fields";
import { control, type Section } from "./section";

/**
 * A deposit is looked up among those of one engineer, so `tradeId` is of use only together with
 * `mobile`.
 */
interface Decision {
  mobile: string;
  tradeId: NumberLike;
}

export default {
  title: "保证金",
  live: true,
  // Each engineer contributes rows from two lists: paid deposits, but only those whose refund is
  // under review, and all reported transfers. An engineer with neither gives an empty array and so
  // no row. The transfer's `depositSerialNo` is renamed because the `findTransfer` control reads
  // `serialNo`.
  view: (world) =>
    html`<table>
      ${world.engineers.map((engineer) => {
        const { mobile, info } = engineer;
        const { paid, reported } = depositsOf(engineer);
        return [
          ...paid
            .filter(({ state }) => state === "退还审核中")
            .map(
              ({ tradeId, amount, reason }) =>
                html`<tr>
                  <td>${info.name}<br /><small>申请退还 ¥${amount}：${reason}</small></td>
                  <td class="actions">
                    ${button("同意退还", "returnDeposit", { mobile, tradeId })}
                    ${button("拒绝", "keepDeposit", { mobile, tradeId })}
                  </td>
                </tr>`,
            ),
          ...reported.map(
            ({ depositFee, depositSerialNo: serialNo }) =>
              html`<tr>
                <td>${info.name}<br /><small>线下转账 ¥${depositFee}，流水号 ${serialNo}</small></td>
                <td class="actions">${button("确认到账", "findTransfer", { mobile, serialNo })}</td>
              </tr>`,
          ),
        ];
      })}
    </table>`,
  reads: {
    /** Returns the deposits of all engineers, as a record with their mobile numbers as keys. */
    deposits: (world) =>
      Object.fromEntries(world.engineers.map((engineer) => [engineer.mobile, depositsOf(engineer)])),
  },
  controls: {
    returnDeposit: control<Decision>(({ world, body }) => {
      // The engineer comes first because `depositNamed` searches that engineer's deposits.
      const engineer = named(world, body.mobile);
      // The last argument is the decision: `true` agrees to the refund.
      answerRefund(world, engineer, depositNamed(engineer, body.tradeId), true);
    }),
    keepDeposit: control<Decision>(({ world, body }) => {
      const engineer = named(world, body.mobile);
      // This differs from `returnDeposit` only in the `false`, which turns the refund down. Both
      // go through `answerRefund`, so a change there affects both buttons.
      answerRefund(world, engineer, depositNamed(engineer, body.tradeId), false);
    }),
    findTransfer: control<{ mobile: string; serialNo: string }>(({ world, body }) =>
      findTransfer(world, named(world, body.mobile), body.serialNo),
    ),
  },
} satisfies Section;
