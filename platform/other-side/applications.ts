// Decisions of the back office about engineers' applications.
import { html } from "hono/html";
import { applicationsOf, decideApplication, PROGRAMMES, type Programme } from "../world/applications";
import { named } from "./accounts";
import { button, chosen, folded } from "./fields";
import { control, type Section } from "./section";

export default {
  title: "招募申请",
  live: true,
  view: (world) =>
    html`<table>
      ${world.engineers.flatMap((engineer) =>
        applicationsOf(engineer).map(({ programme, time, status, content }) => {
          const { mobile, info } = engineer;
          return html`<tr>
            <td>${info.name}<br /><small>${PROGRAMMES[programme]}</small></td>
            <td>${status}<br />${folded(`application-${mobile}-${time}`, time, content)}</td>
            <td class="actions">
              ${
                status === "审核中"
                  ? [
                      button("通过", "decideApplication", { mobile, programme, passes: true }),
                      button("驳回", "decideApplication", { mobile, programme, passes: false }),
                    ]
                  : ""
              }
            </td>
          </tr>`;
        }),
      )}
    </table>`,
  reads: {
    /** All applications to partner programmes: for each engineer's mobile number a list, newest first. */
    applications: (world) =>
      Object.fromEntries(world.engineers.map((engineer) => [engineer.mobile, applicationsOf(engineer)])),
  },
  controls: {
    /** Approves or rejects the engineer's newest application for a programme. */
    decideApplication: control<{ mobile: string; programme: Programme; passes: boolean; reason: string }>(
      ({ world, body }) => {
        const { programme = "project", passes = false, reason = "资料不完整，请补充后重新申请" } = body;
        chosen(PROGRAMMES, programme);
        decideApplication(named(world, body.mobile), programme, passes, reason);
      },
    ),
  },
} satisfies Section;
