import { html } from "hono/html";
import { liftWarning, warningsOf } from "../world/warnings";
import { named } from "./accounts";
import { button } from "./fields";
import { control, type Section } from "./section";

export default {
  title: "账号处罚和申诉",
  live: true,
  view: (world) =>
    html`<table>
      ${world.engineers.map((engineer) =>
        warningsOf(engineer).map(
          ({ id, title, penalty, appeal }) =>
            html`<tr>
              <td>${engineer.info.name}</td>
              <td>${title}，${penalty?.punish}<br /><small>${appeal?.reason ?? "未申诉"}</small></td>
              <td class="actions">${button("撤销处罚", "liftWarning", { mobile: engineer.mobile, id })}</td>
            </tr>`,
        ),
      )}
    </table>`,
  controls: {
    liftWarning: control<{ mobile: string; id: number }>(({ world, body }) =>
      liftWarning(world, named(world, body.mobile), body.id ?? 0),
    ),
  },
} satisfies Section;
