// The content that the back office publishes on the home tab.
import { html } from "hono/html";
import type { RunningCampaigns } from "@/apis/catalogue/frontPage";
import { frontPage } from "../world/frontPage";
import { choice, ON_OFF } from "./fields";
import { control, type Section } from "./section";

const PARTS = {
  notices: "滚动公告",
  banners: "轮播图",
  shortcuts: "金刚区",
  campaign: "底部活动图",
  hub: "活动合集",
};

const CAMPAIGNS = {
  finishInSevenActivity: "首单奖励",
  pictureFirstFinishActivity: "晒图有礼",
  inviteAndFinishActivity: "邀新有奖",
  taskFinish20260618Activity: "618 完单抽奖",
  marchActivity: "大厅订单活动",
  offerLottery: "报价抽奖",
};

type Part = keyof typeof PARTS;

const isOn = (value: unknown) => Number(value) === 1;

export default {
  title: "首页内容",
  view: (world) => {
    const { shows, running } = frontPage(world);
    return html` <form data-do="showOnHome">
        ${Object.entries(PARTS).map(([part, name]) => choice(name, part, Number(shows[part as Part]), ON_OFF))}
        <button>发布</button>
      </form>
      <form data-do="runCampaigns">
        ${Object.entries(CAMPAIGNS).map(([flag, name]) => choice(name, flag, running[flag] ?? 0, ON_OFF))}
        <button>设置活动</button>
      </form>`;
  },
  controls: {
    /** Publishes or hides parts of the home tab. Parts that are not named stay unchanged. */
    showOnHome: control<Record<Part, unknown>>(({ world, body }) => {
      for (const part of Object.keys(body) as Part[]) frontPage(world).shows[part] = isOn(body[part]);
    }),
    /** Starts (1) or ends (0) campaigns, by the names that the app uses. */
    runCampaigns: control<RunningCampaigns>(({ world, body }) => {
      for (const name of Object.keys(body)) frontPage(world).running[name] = Number(isOn(body[name]));
    }),
  },
} satisfies Section;
