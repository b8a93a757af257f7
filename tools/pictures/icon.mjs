import { createRequire } from "node:module";
import { lineWeight } from "./palette.mjs";
import { circle, group, picture } from "./svg.mjs";

const require = createRequire(import.meta.url);
const outline = require("@tabler/icons/tabler-nodes-outline.json");
const filled = require("@tabler/icons/tabler-nodes-filled.json");

/** Icons that the package lacks, drawn in the same style. */
const own = {
  curtains: "M3 4h18M5 4v16c3.5-1 5.5-6 5.5-16M19 4v16c-3.5-1-5.5-6-5.5-16M5 15h3M16 15h3",
  "door-lock":
    "M7 5a2 2 0 0 1 2-2h3a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2H9a2 2 0 0 1-2-2zM10.5 7v.01M10.5 10v.01M10.5 15H19",
  faucet: "M3 9h4M7 6v6M7 9h7a5 5 0 0 1 5 5v1h-4a2 2 0 0 0-2-2H7M11 9V5M8 5h6M17 19v1",
};

/** Returns the shapes of an icon in a box of 24 × 24. A name ending in "!" means the filled variant. */
function nodes(name) {
  if (own[name]) return `<path d="${own[name]}"/>`;
  const found = name.endsWith("!") ? filled[name.slice(0, -1)] : outline[name];
  if (!found) throw new Error(`The icon package has no "${name}"`);
  return found
    .map(
      ([tag, attrs]) =>
        `<${tag}${Object.entries(attrs)
          .map(([k, v]) => ` ${k}="${v}"`)
          .join("")}/>`,
    )
    .join("");
}

/** An icon as part of a larger picture, with its upper left corner at x, y. */
export function glyph(name, x, y, size, colour, weight = lineWeight) {
  const scale = Math.round((size / 24) * 1000) / 1000;
  const look = name.endsWith("!")
    ? { fill: colour }
    : { fill: "none", stroke: colour, width: weight, cap: "round", join: "round" };
  return group({ transform: `translate(${x} ${y}) scale(${scale})`, ...look }, nodes(name));
}

/** A plain icon, 48 × 48. */
export const icon = (name, colour = "text", weight = lineWeight) =>
  picture(48, 48, glyph(name, 0, 0, 48, colour, weight));

/** An icon on a filled disc. */
export const discIcon = (name, background = "~theme", colour = "white", weight = 2) =>
  picture(48, 48, [circle(24, 24, 23, background), glyph(name, 11, 11, 26, colour, weight)]);
