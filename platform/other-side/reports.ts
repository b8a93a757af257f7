import { html } from "hono/html";
import { mailbox, type Mailbox, type Report } from "../world/mailbox";
import type { Section } from "./section";

const BOXES: Record<keyof Mailbox, string> = {
  errors: "错误日志",
  points: "埋点",
  phones: "设备信息",
  pageAnalytics: "页面统计",
  requestAnalytics: "请求统计",
};

const SHOWN = 10;

const entry = ({ at, content }: Report) => html`<pre>${at} ${JSON.stringify(content, null, 2)}</pre>`;

export default {
  title: "App 上报",
  live: true,
  view: (world) =>
    html` ${Object.entries(BOXES).map(([box, name]) => {
      const taken = mailbox(world)[box as keyof Mailbox];
      return html`<details id="box-${box}">
        <summary>${name}（${taken.length}）</summary>
        ${taken.slice(0, SHOWN).map(entry)}
      </details>`;
    })}`,
  reads: { reports: mailbox },
} satisfies Section;
