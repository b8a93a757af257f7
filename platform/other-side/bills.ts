// Decisions of the back office about bills and withdrawals.
import { html } from "hono/html";
import { refuse } from "../refusal";
import { answerAppeal, billsOf, billStatusOf } from "../world/money/bills";
import { fail, moveOn, payAmountOf, withdrawalsOf } from "../world/money/withdrawals";
import { pushPage } from "../world/phones";
import type { World } from "../world/world";
import { button } from "./fields";
import { control, type Section } from "./section";

const billNamed = (world: World, billId?: number) =>
  world.engineers.flatMap((engineer) => billsOf(world, engineer)).find(({ id }) => id === billId) ??
  refuse("没有找到该账单");

/** Returns the withdrawal with this id. Without an id, returns the newest one of the last engineer who has any. */
const withdrawalNamed = (world: World, withdrawId?: number) =>
  world.engineers
    .flatMap((engineer) => withdrawalsOf(engineer).list)
    .findLast(({ id }) => id === (withdrawId ?? id)) ?? refuse("没有找到该提现");

export default {
  title: "账单和提现",
  live: true,
  view: (world) =>
    html`<table>
      ${world.engineers.map((engineer) => [
        ...billsOf(world, engineer).map(
          (bill) =>
            html`<tr>
              <td>${engineer.info.name}<br /><small>${bill.month} 账单</small></td>
              <td>${bill.orders.length} 单</td>
              <td class="actions">
                ${
                  billStatusOf(engineer, bill).tab === "disagree"
                    ? button("处理申诉", "answerAppeal", { billId: bill.id })
                    : ""
                }
              </td>
            </tr>`,
        ),
        ...withdrawalsOf(engineer).list.map(
          ({ id: withdrawId, amount, state }) =>
            html`<tr>
              <td>${engineer.info.name}<br /><small>提现 ¥${amount}</small></td>
              <td>${state}</td>
              <td class="actions">
                ${button("下一步", "moveWithdrawal", { withdrawId })}
                ${button("打款失败", "failWithdrawal", { withdrawId })}
                ${button("通知师傅", "tellOfWithdrawal", { withdrawId })}
              </td>
            </tr>`,
        ),
      ])}
    </table>`,
  reads: {
    /** Bills by the engineer's mobile number, newest first. */
    bills: (world) =>
      Object.fromEntries(
        world.engineers.map((engineer) => [
          engineer.mobile,
          billsOf(world, engineer).map(({ id, month }) => ({ id, month })),
        ]),
      ),
  },
  controls: {
    answerAppeal: control<{ billId: number }>(({ world, body }) =>
      answerAppeal(world, billNamed(world, body.billId)),
    ),
    moveWithdrawal: control<{ withdrawId: number }>(({ world, body }) =>
      moveOn(world, withdrawalNamed(world, body.withdrawId)),
    ),
    failWithdrawal: control<{ withdrawId: number; reason: string }>(({ world, body }) =>
      fail(
        withdrawalNamed(world, body.withdrawId),
        body.reason ?? "收款账户与实名信息不一致，请修改后重新申请",
      ),
    ),
    /**
     * Simulates a tapped notification. It opens the withdrawal's tax details if it was paid out, otherwise its status.
     */
    tellOfWithdrawal: control<{ withdrawId: number }>(({ world, body }) => {
      const withdrawal = withdrawalNamed(world, body.withdrawId);
      const { id: billId, state, fines, fee = "0.00" } = withdrawal;
      return pushPage(
        world,
        state === "已打款"
          ? { pageName: "withdrawDetail", query: { billId, vendorId: 1, serviceVendorId: 1 } }
          : {
              pageName: "withdrawStatus",
              query: { toDeductAmount: fines, serviceFee: fee, payAmount: payAmountOf(withdrawal) },
            },
      );
    }),
  },
} satisfies Section;
