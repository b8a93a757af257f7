import { existsSync, readFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import type { Plugin } from "postcss";

const folder = fileURLToPath(new URL("../node_modules/vant/es/", import.meta.url));
const ranks = new Map<string, number>();

/** How many layers of other controls a control stands on. */
function rankOf(control: string): number {
  const known = ranks.get(control);
  if (known !== undefined) return known;
  const list = `${folder}${control}/style/index.mjs`;
  const imports = existsSync(list)
    ? readFileSync(list, "utf8").matchAll(/"\.\.\/\.\.\/([\w-]+)\/index\.css"/g)
    : [];
  const rank = Math.max(0, ...[...imports].map(([, name = ""]) => 1 + rankOf(name)));
  ranks.set(control, rank);
  return rank;
}

/**
 * Removes the styles and the font of Vant's icons, which are larger than those of all its other controls together. The
 * app has its own pictures: pass none of the controls an icon, a `title` with a close button or options to tick.
 */
export function removeVantIcons(): Plugin {
  return {
    postcssPlugin: "remove-vant-icons",
    Once(root) {
      if (/vant\/es\/icon\/index\.css/.test(root.source?.input.file ?? "")) root.removeAll();
    },
  };
}

/**
 * The controls' style sheets build on one another, but the built app loads them in any order.
 * So a control's rules weigh a little more than those of the controls it stands on: one element
 * name for each rank, which never outweighs a class of the app's own.
 */
export function rankVantStyles(): Plugin {
  return {
    postcssPlugin: "rank-vant-styles",
    Once(root) {
      const control = /vant\/es\/([\w-]+)\/index\.css/.exec(root.source?.input.file ?? "")?.[1];
      const rank = control ? rankOf(control) : 0;
      if (rank === 0) return;
      const ancestor = `html${":not(i)".repeat(rank - 1)}`;
      root.walkRules(/^\./, (rule) => {
        rule.selectors = rule.selectors.map((selector) => `${ancestor} ${selector}`);
      });
    },
  };
}
