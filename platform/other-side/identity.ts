/*
 * Lists the papers for each engineer's identity checks and passes or rejects them. Both buttons of
 * a row send the same mobile number and check, and differ only in `passes`. The control tests the
 * name of the check before `decide` receives it, together with the engineer found by the number.
 */
import { html } from "hono/html";
import { refuse } from "../refusal";
import { CHECKS, decide, papersOf, STATES, type Check } from "../world/identity";
import { fileUrl } from "../world/storage";
import { named } from "./accounts";
import { button } from "./fields";
import { control, type Section } from "./section";

/**
 * `Object.hasOwn` ignores inherited names, so "toString" isn't taken for a check. A true result
 * also narrows the type, which `decide` relies on below.
 */
const isCheck = (check = ""): check is Check => Object.hasOwn(CHECKS, check);

export default {
  title: "身份与资质",
  live: true,
  // `flatMap` joins the rows of all engineers into one list: an engineer with papers for two
  // checks gets two rows, one without papers none.
  view: (world) =>
    html`<table>
      ${world.engineers.flatMap((engineer) =>
        Object.entries(papersOf(engineer)).map(([check, { state, pictures, texts }]) => {
          const order = { mobile: engineer.mobile, check };
          return html`<tr>
            <td>${engineer.info.name}<br /><small>${CHECKS[check as Check].name}</small></td>
            <td>
              ${STATES[state]}<br />
              <small>${texts.join(" ")}</small>
              ${pictures.map((key, index) => html`<a href="${fileUrl("", key)}">照片${index + 1}</a> `)}
            </td>
            <td class="actions">
              ${button("通过", "decideCheck", { ...order, passes: true })}
              ${button("驳回", "decideCheck", { ...order, passes: false })}
            </td>
          </tr>`;
        }),
      )}
    </table>`,
  reads: {
    /** Documents for identity checks, by the engineer's mobile number. */
    papers: (world) =>
      Object.fromEntries(world.engineers.map((engineer) => [engineer.mobile, papersOf(engineer)])),
  },
  controls: {
    decideCheck: control<{ mobile: string; check: string; passes: boolean; reason: string }>(
      ({ world, body }) => {
        // A request without `passes` counts as a rejection, so approval has to be explicit. The
        // buttons send no `reason`, so `decide` then gets `undefined`.
        const { check, passes = false, reason } = body;
        if (!isCheck(check)) return refuse(`可选：${Object.keys(CHECKS).join("、")}`);
        decide(world, named(world, body.mobile), check, passes, reason);
      },
    ),
  },
} satisfies Section;
