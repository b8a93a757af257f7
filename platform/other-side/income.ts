// Rewards from campaigns, and the speed of reading invoices.
import { html } from "hono/html";
import { activityBalance, reward } from "../world/money/activityIncome";
import { allReceipts, invoiceDesk } from "../world/money/invoices";
import { named } from "./accounts";
import { button } from "./fields";
import { control, type Section } from "./section";

/**
 * A reward without a name is booked under a default campaign name, and a missing amount counts as
 * 0. `Number` is there because amounts can arrive as text.
 */
export default {
  title: "活动奖励和发票",
  live: true,
  // "一直识别不出" is not a special state, just a number of queries so high that a test or a person is
  // unlikely to reach it.
  view: (world) =>
    html`<table>
        ${world.engineers.map(
          (engineer) =>
            html`<tr>
              <td>${engineer.info.name}<br /><small>活动收入 ¥${activityBalance(engineer)}</small></td>
              <td class="actions">
                ${button("奖励 50 元", "rewardEngineer", { mobile: engineer.mobile, amount: 50 })}
              </td>
            </tr>`,
        )}
      </table>
      <p>
        发票识别需要查询 ${invoiceDesk(world).polls} 次 ${button("很快", "readInvoices", { polls: 2 })}
        ${button("一直识别不出", "readInvoices", { polls: 1000 })}
      </p>`,
  controls: {
    rewardEngineer: control<{ mobile: string; amount: number; activityName: string }>(({ world, body }) =>
      reward(world, named(world, body.mobile), body.activityName ?? "完工有奖", Number(body.amount ?? 0)),
    ),
    /** Sets how often the app must ask before an invoice has been read. */
    readInvoices: control<{ polls: number }>(({ world, body }) => {
      // The number belongs to the desk of the world, so it isn't set for a single engineer.
      invoiceDesk(world).polls = Number(body.polls ?? 0);
    }),
  },
  reads: { invoices: allReceipts },
} satisfies Section;
