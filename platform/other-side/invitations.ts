/*
 * Lists the engineers in a table with two links each, one built for `inviteEngineer` and one for
 * `inviteFirm`, both from the engineer's own invitation code. The visit count comes from the same
 * `invitationPages` that `reads` exposes.
 */
import { html } from "hono/html";
import { invitationLinks } from "@/common/invitation";
import { invitationPages } from "../world/invitations";
import type { Section } from "./section";

export default {
  title: "邀请",
  live: true,
  // The count is looked up by invitation code, so a code without an entry in `visits` shows 0.
  view: (world) =>
    html`<p>在另一台设备上打开师傅的邀请页，就可以扮演被邀请的人。</p>
      <table>
        ${world.engineers.map(({ info: { name, inviteCode = "" } }) => {
          const visits = invitationPages(world).visits[inviteCode] ?? 0;
          return html`<tr>
            <td>${name}<br /><small>${inviteCode}，邀请页打开 ${visits} 次</small></td>
            <td>
              <a href="${invitationLinks("inviteEngineer", inviteCode).url}" target="_blank">邀请师傅</a>
              <a href="${invitationLinks("inviteFirm", inviteCode).url}" target="_blank">邀请商家</a>
            </td>
          </tr>`;
        })}
      </table>`,
  reads: {
    invitationPages,
  },
} satisfies Section;
