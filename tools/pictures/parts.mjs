// Writes the pictures of the goods in the local platform's parts shop: node tools/pictures/parts.mjs
import fs from "node:fs";
import { fileURLToPath } from "node:url";
import { circle, group, picture, rect } from "./svg.mjs";

/**
 * The slot is 8 wide and 2 high, centred on x, y like the head, so callers pass only the middle of
 * the screw.
 */
const screw = (x, y) => circle(x, y, 5, "slate") + rect(x - 4, y - 1, 8, 2, 0, "line");
/**
 * `y` is the upper edge of the body. The pole is 10 high and starts 5 lower, which centres it on
 * the body's height of 20.
 */
const cell = (y) => rect(58, y, 78, 20, 4, "~bronze") + rect(136, y + 5, 6, 10, 1, "grey");
/** A screw, seen from the side. */
const bolt = (x, y, length) =>
  rect(x - 11, y, 22, 10, 4, "slate") +
  rect(x - 5, y + 10, 10, length, 2, "~steel") +
  Array.from({ length: Math.floor(length / 9) }, (_, turn) =>
    rect(x - 6, y + 16 + turn * 9, 12, 2, 1, "slate"),
  ).join("");

/**
 * Coordinates are in a box of 200 × 200. Later shapes cover earlier ones, so holes and screws
 * follow the metal they lie on. Nested arrays are allowed because picture() flattens them.
 */
const parts = {
  lockBody: [
    rect(70, 44, 84, 112, 8, "~steel"),
    rect(52, 18, 18, 164, 4, "~bronze"),
    [66, 112].map((y) => rect(34, y, 20, 22, 3, "slate")),
    circle(112, 78, 11, "text"),
    rect(107, 112, 10, 26, 5, "text"),
    screw(61, 32),
    screw(61, 168),
  ],
  plate: [
    rect(76, 14, 48, 172, 6, "~steel"),
    rect(88, 62, 24, 26, 3, "text"),
    rect(88, 102, 24, 36, 3, "text"),
    screw(100, 34),
    screw(100, 166),
  ],
  batteryBox: [
    rect(40, 34, 120, 132, 12, "~night"),
    rect(50, 44, 100, 112, 6, "slate"),
    [54, 90, 126].map(cell),
    rect(92, 166, 16, 16, 2, "red"),
  ],
  cylinder: [
    rect(40, 76, 120, 52, 10, "~bronze"),
    circle(62, 78, 30, "~gold"),
    circle(62, 78, 18, "goldDeep"),
    rect(59, 66, 6, 24, 2, "text"),
    rect(100, 128, 14, 20, 3, "slate"),
  ],
  spindle: [
    group(
      { transform: "rotate(38 100 100)" },
      rect(91, 18, 18, 164, 2, "~steel"),
      rect(97, 18, 4, 164, 0, "silver"),
    ),
  ],
  screws: [bolt(60, 44, 96), bolt(102, 60, 72), bolt(142, 76, 50)],
};

/**
 * The final slash must stay, because the file name is appended to it directly.
 */
const folder = fileURLToPath(new URL("../../platform/parts/", import.meta.url));
fs.mkdirSync(folder, { recursive: true });
// The key becomes the file name, so renaming a part leaves its old file behind.
for (const [name, shapes] of Object.entries(parts))
  fs.writeFileSync(`${folder}${name}.svg`, picture(200, 200, [rect(0, 0, 200, 200, 0, "paper"), shapes]));
