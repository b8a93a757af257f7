import { html } from "hono/html";
import { codes } from "../world/codes";
import type { Section } from "./section";

const PURPOSES: Record<string, string> = {
  login: "登录",
  register: "注册",
  registerFirm: "商家注册",
  resetPassword: "找回密码",
  doorSignIn: "上门打卡",
  withdrawPassword: "提现密码",
  changeMobile: "更换手机号",
  confirmMobile: "验证本人手机号",
  changeWx: "变更微信号",
};

export default {
  title: "验证码",
  live: true,
  view: (world) => {
    const { sms, captchas } = codes(world);
    return html` <table>
        ${sms.map(
          ({ mobile, action, code }) =>
            html`<tr>
              <td>${mobile}</td>
              <td>${PURPOSES[action] ?? action}</td>
              <td><b class="code">${code}</b></td>
            </tr>`,
        )}
        ${captchas.slice(0, 3).map(
          ({ question, answer }) =>
            html`<tr>
              <td>图形验证码</td>
              <td>${question}</td>
              <td><b class="code">${answer}</b></td>
            </tr>`,
        )}
      </table>
      ${sms.length + captchas.length ? "" : html`<p>在 App 中获取验证码后，会显示在这里。</p>`}`;
  },
  reads: { codes },
} satisfies Section;
