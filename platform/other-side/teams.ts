// Teams and the codes for joining them.
import { html } from "hono/html";
import { codeOf, engineersIn, growTeam, teams } from "../world/teams";
import { named } from "./accounts";
import { engineerChoice } from "./fields";
import { control, type Section } from "./section";

export default {
  title: "服务团队",
  view: (world) =>
    html`<table>
        ${teams(world).map(
          (team) =>
            html`<tr>
              <td>
                <b>${team.name}</b><br /><small>${engineersIn(world, team.members)[0]?.info.name}</small>
              </td>
              <td>${team.members.length} 人，${team.groups.length} 个小组</td>
              <td>服务商编号 <b class="code">${codeOf(team)}</b></td>
            </tr>`,
        )}
      </table>
      <form data-do="growTeam">
        ${engineerChoice(world)}
        <label>人数 <input name="count" inputmode="numeric" value="200" /></label>
        <label>小组 <input name="groups" inputmode="numeric" value="20" /></label>
        <button>加入他的团队</button>
      </form>`,
  reads: {
    teams: (world) => teams(world).map((team) => ({ ...team, code: codeOf(team) })),
  },
  controls: {
    growTeam: control<{ mobile: string; count: number; groups: number }>(({ world, body }) =>
      growTeam(world, named(world, body.mobile), Number(body.count) || 1, Number(body.groups) || 0),
    ),
  },
} satisfies Section;
