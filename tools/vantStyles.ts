import { existsSync, readFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import type { Plugin } from "postcss";

const folder = fileURLToPath(new URL("../node_modules/vant/es/", import.meta.url));
const ranks = new Map<string, number>();

/** Returns how many levels of other Vant components a component is built on. */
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
 * Removes the styles and the font of Vant's icons, which are larger than those of all its other components together.
 * So use none of Vant's parts that contain icons, such as `icon` props, close buttons and checkboxes.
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
 * Gives the styles of a Vant component a higher specificity than those of the components that it is built on, because
 * the built app loads them in any order. Each level adds one element name, so the app's own classes still win.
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
