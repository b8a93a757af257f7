// Settings of the back office for prize draws.
import { html } from "hono/html";
import { CAMPAIGNS, drawDesk, drawsLeft, leaveDraws, winsOf, type Campaign } from "../world/draws";
import { named } from "./accounts";
import { button, choice, chosen, engineerChoice, namesOf } from "./fields";
import { control, type Section } from "./section";

/**
 * `chosen` is called only for its refusal, and its result is dropped: what the callers need is the
 * key, not the table entry. A mistyped campaign thus ends the call with a list of the valid ones.
 */
const campaignOf = (name?: string) => {
  chosen(CAMPAIGNS, name);
  return name as Campaign;
};

/**
 * The `draws` read nests by mobile number and then campaign, so after `leaveDraws` with a count of
 * 3 a test can look up `left` there. A missing count is taken as 0.
 */
export default {
  title: "抽奖",
  view: (world) =>
    html` <form data-do="leaveDraws">
        ${engineerChoice(world)} ${choice("活动", "campaign", "", namesOf(CAMPAIGNS))}
        <label>剩余次数 <input name="count" inputmode="numeric" value="3" /></label>
        <button>设置</button>
      </form>
      <form data-do="settleDraw">
        ${choice("活动", "campaign", "", namesOf(CAMPAIGNS))}
        <label>下一次抽中 <input name="prize" placeholder="奖品名称，或 8.8×2" /></label>
        <button>设置</button>
      </form>
      <p>${button("结束刮刮乐", "closeDraws", { campaign: "furnitureFinish220624" })}</p>`,
  controls: {
    leaveDraws: control<{ mobile: string; campaign: string; count: number }>(({ world, body }) =>
      leaveDraws(world, named(world, body.mobile), campaignOf(body.campaign), Number(body.count ?? 0)),
    ),
    settleDraw: control<{ campaign: string; prize: string }>(({ world, body }) => {
      // There is one such entry for each campaign, so a second call replaces the first. The
      // campaign is checked before the assignment, so a refused name stores nothing.
      drawDesk(world).next[campaignOf(body.campaign)] = body.prize;
    }),
    closeDraws: control<{ campaign: string }>(({ world, body }) => {
      // No control of this section takes a campaign off this list again.
      drawDesk(world).closed.push(campaignOf(body.campaign));
    }),
  },
  reads: {
    /** Draws left and prizes won, by the engineer's mobile number and the campaign. */
    draws: (world) =>
      Object.fromEntries(
        world.engineers.map((engineer) => [
          engineer.mobile,
          Object.fromEntries(
            (Object.keys(CAMPAIGNS) as Campaign[]).map((campaign) => [
              campaign,
              { left: drawsLeft(world, engineer, campaign), wins: winsOf(engineer, campaign) },
            ]),
          ),
        ]),
      ),
  },
} satisfies Section;
