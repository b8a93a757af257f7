import { html } from "hono/html";
import { timeText } from "../world/times";
import { button } from "./fields";
import { control, type Section } from "./section";

export default {
  title: "世界",
  live: true,
  view: (current) =>
    html` <p>当前世界：<b>${current.id}</b>，时间 ${timeText(current.now())}</p>
      ${button("时钟拨快 1 小时", "turnClock", { minutes: 60 })}
      ${button("拨快 1 天", "turnClock", { minutes: 24 * 60 })} ${button("重新开始", "reset")}`,
  controls: {
    reset: control(({ world: current, worlds }) => void worlds.renew(current)),
    turnClock: control<{ minutes: number }>(({ world: current, body }) => {
      current.clockAhead += (Number(body.minutes) || 0) * 60_000;
    }),
  },
} satisfies Section;
