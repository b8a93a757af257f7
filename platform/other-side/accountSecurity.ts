import { html } from "hono/html";
import { securityOf, wechatChangeLink } from "../world/accountSecurity";
import type { Engineer } from "../world/engineers";
import type { World } from "../world/world";
import { named } from "./accounts";
import { button } from "./fields";
import { control, type Section } from "./section";

const linkOf = (engineer: Engineer) => {
  const change = securityOf(engineer).wechatChange;
  return change && !change.isDone ? wechatChangeLink(engineer, change.vcode) : undefined;
};

const signInWays = ({ info }: Engineer) => (info.hasPwd ? "密码、验证码" : "仅验证码");

export default {
  title: "账号安全",
  live: true,
  view: (world) =>
    html`<table>
      ${world.engineers.map((engineer) => {
        const link = linkOf(engineer);
        return html`<tr>
          <td><b>${engineer.mobile}</b><br />${engineer.info.name}</td>
          <td>
            登录方式：${signInWays(engineer)}<br />
            ${link && html`<a href="${link}" target="_blank">用新微信扫描变更二维码</a>`}
          </td>
          <td class="actions">${button("清除登录密码", "dropPassword", { mobile: engineer.mobile })}</td>
        </tr>`;
      })}
    </table>`,
  reads: {
    /** Addresses behind the QR codes for changing a WeChat account, by the engineer's mobile number. */
    wechatChanges: (world: World) =>
      Object.fromEntries(world.engineers.map((engineer) => [engineer.mobile, linkOf(engineer)])),
  },
  controls: {
    /** Simulates an account that was created with WeChat and has no password. */
    dropPassword: control<{ mobile: string }>(({ world, body }) => {
      const engineer = named(world, body.mobile);
      engineer.info.hasPwd = 0;
      engineer.password = "";
    }),
  },
} satisfies Section;
