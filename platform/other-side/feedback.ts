/*
 * Shows the newest feedback of each engineer and replies to it. The button sends just a mobile
 * number; the control finds the engineer, stores the reply and then pushes the feedback page to
 * the phones. The push needs the id that `replyTo` returns, so it must come second.
 */
import { html } from "hono/html";
import { feedbackOf, replyTo } from "../world/feedback";
import { pushPage } from "../world/phones";
import { named } from "./accounts";
import { button } from "./fields";
import { control, type Section } from "./section";

export default {
  title: "意见反馈",
  live: true,
  view: (world) =>
    html`<table>
      ${world.engineers.map((engineer) => {
        const [newest] = feedbackOf(engineer);
        return (
          newest &&
          html`<tr>
            <td>${engineer.info.name}</td>
            <td>${newest.content}<br /><small>${newest.reply ?? "未回复"}</small></td>
            <td class="actions">${button("回复", "replyToFeedback", { mobile: engineer.mobile })}</td>
          </tr>`
        );
      })}
    </table>`,
  controls: {
    /** Replies to the engineer's newest feedback. The notification opens it in the app. */
    replyToFeedback: control<{ mobile: string; reply: string }>(({ world, body }) => {
      // The button sends no text, so this standard reply is used; other callers can pass their
      // own.
      const reply = body.reply ?? "您的意见已收到，我们会尽快改进，感谢反馈！";
      const { id } = replyTo(world, named(world, body.mobile), reply);
      pushPage(world, { pageName: "feedback", query: { id } });
    }),
  },
} satisfies Section;
