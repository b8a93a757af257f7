import type { EngineerLimits } from "@/apis/records/user";
import { html } from "hono/html";
import { refuse } from "../refusal";
import { engineerByMobile, PASSWORD, type Engineer } from "../world/engineers";
import { invitationOf } from "../world/invitations";
import { changeLimits } from "../world/limits";
import { closeSessionsOf } from "../world/sessions";
import { hallStatusOf } from "../world/hallStatus";
import type { World } from "../world/world";
import { button } from "./fields";
import { control, type Section } from "./section";

export const named = (world: World, mobile?: string): Engineer =>
  engineerByMobile(world, mobile) ?? refuse(`没有这个账号：${mobile ?? ""}`);

interface EngineerChange extends Pick<Engineer, "mobile"> {
  info: Partial<Engineer["info"]>;
  profile: Partial<Engineer["profile"]>;
  limits: EngineerLimits;
  hall: Partial<ReturnType<typeof hallStatusOf>>;
}

const sessionsOf = (world: World, { id }: Engineer) =>
  [...world.sessions.values()].filter((one) => one === id).length;

export default {
  title: "账号",
  live: true,
  view: (world) =>
    html` <p>示例账号的密码都是 <b>${PASSWORD}</b>。</p>
      <table>
        ${world.engineers.map(
          (engineer) =>
            html`<tr>
              <td><b>${engineer.mobile}</b><br />${engineer.info.name}</td>
              <td>${engineer.note}<br /><small>${sessionsOf(world, engineer)} 台设备已登录</small></td>
              <td class="actions">
                ${button("登录过期", "expireSession", { mobile: engineer.mobile })}
                ${button("注销账号", "removeAccount", { mobile: engineer.mobile })}
              </td>
            </tr>`,
        )}
      </table>`,
  reads: {
    accounts: (world) =>
      world.engineers.map((engineer) => {
        const { id, mobile, info, note } = engineer;
        return { id, mobile, name: info.name, note, invitation: invitationOf(engineer) };
      }),
  },
  controls: {
    /** Changes fields of an engineer's user record, limits, service profile and hall status. */
    changeEngineer: control<EngineerChange>(({ world, body }) => {
      const engineer = named(world, body.mobile);
      Object.assign(engineer.info, body.info);
      changeLimits(world, engineer, body.limits ?? {});
      Object.assign(engineer.profile, body.profile);
      Object.assign(hallStatusOf(engineer), body.hall);
    }),
    /** Ends the sessions of an engineer, or of everyone if no mobile number is given. */
    expireSession: control<{ mobile: string }>(({ world, body }) => {
      if (body.mobile) closeSessionsOf(world, named(world, body.mobile));
      else world.sessions.clear();
    }),
    /** Deletes an account. The engineer's next request gets the answer "not registered". */
    removeAccount: control<{ mobile: string }>(({ world, body }) => {
      const gone = named(world, body.mobile);
      world.engineers = world.engineers.filter((engineer) => engineer !== gone);
    }),
  },
} satisfies Section;
