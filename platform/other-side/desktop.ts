// Computers that show the platform's desktop front end and wait for a sign-in.
import { html } from "hono/html";
import { desktops, openDesktop } from "../world/desktop";
import { sendToPhones } from "../world/phones";
import { button } from "./fields";
import { control, type Section } from "./section";

export default {
  title: "电脑登录",
  live: true,
  // The table shows just the first eight characters of the `uuid`, but the button sends all of it,
  // as the link needs the full value.
  view: (world) =>
    html`<table>
        ${desktops(world).map(
          ({ uuid, signedInAs }) =>
            html`<tr>
              <td>${uuid.slice(0, 8)}</td>
              <td>${signedInAs ? `${signedInAs} 已登录` : button("用手机扫码", "scanDesktop", { uuid })}</td>
            </tr>`,
        )}
      </table>
      ${button("打开服务商平台", "openDesktop")}`,
  reads: { desktops },
  controls: {
    openDesktop: control(({ world }) => openDesktop(world)),
    scanDesktop: control<{ uuid: string; phoneId: string }>(({ world, body: { uuid, phoneId } }) => {
      const target = JSON.stringify({ pageName: "vendorLogin", query: { uuid } });
      // The JSON must be encoded because it is the value of a single query parameter:
      // `{"pageName"` becomes `%7B%22pageName%22`.
      const link = `qlvn://router?query=${encodeURIComponent(target)}`;
      // The button's body has no `phoneId`; callers that want one particular phone add it.
      return { reached: sendToPhones(world, { kind: "launchLink", link }, phoneId) };
    }),
  },
} satisfies Section;
