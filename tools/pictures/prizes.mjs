// Writes the pictures of the prizes in the local platform's draws: node tools/pictures/prizes.mjs
import fs from "node:fs";
import { fileURLToPath } from "node:url";
import { doorLock, redPacket, ticket, toolbox, wrench } from "./blocks.mjs";
import { glyph } from "./icon.mjs";
import { blockPicture } from "./layouts.mjs";
import { circle, group, path, rect } from "./svg.mjs";

/**
 * In a box of 100 × 100, the glyph spans 24 to 76, so its middle is that of the disc.
 */
const onDisc = (art, background) => circle(50, 50, 44, background) + glyph(art, 24, 24, 52, "white");

/**
 * Each value is markup for a box of 100 × 100, not yet a complete picture; the key becomes the
 * file name.
 */
const prizes = {
  lock: doorLock(),
  toolbox: toolbox(),
  wrench: wrench(),
  redPacket: redPacket(),
  ticket: ticket(),
  umbrella: onDisc("umbrella!", "~theme"),
  shirt: onDisc("shirt!", "~green"),
  thanks: onDisc("heart!", "~red"),
  screwdriver: group(
    { transform: "rotate(45 50 50)" },
    rect(46, 48, 8, 44, 2, "~steel"),
    path("M38 4h24v30l-6 14H44l-6-14z", { fill: "~orange" }),
    rect(47, 8, 6, 24, 3, "red"),
  ),
};

/**
 * Resolved from this module's location, so the script can be started from any working directory.
 */
const folder = fileURLToPath(new URL("../../platform/prizes/", import.meta.url));
fs.mkdirSync(folder, { recursive: true });
for (const [name, block] of Object.entries(prizes))
  fs.writeFileSync(`${folder}${name}.svg`, blockPicture(block, 200));
