// The running exams, with the answers given so far.
import { html } from "hono/html";
import { papersIn } from "../world/exams";
import type { Section } from "./section";

export default {
  title: "考试",
  live: true,
  // Only running papers are shown. The `examPapers` read returns the result of `papersIn` without
  // this filter, so tests can also find papers that are no longer running there.
  view: (world) =>
    html`<table>
      ${papersIn(world)
        .filter(({ isRunning }) => isRunning)
        .map(
          ({ engineer, exam, answers }) =>
            html`<tr>
              <td><b>${engineer}</b><br />${exam}</td>
              <td>${Object.values(answers).join("、")}</td>
            </tr>`,
        )}
    </table>`,
  reads: { examPapers: papersIn },
} satisfies Section;
