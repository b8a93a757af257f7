// Writes the pictures for shared links: node tools/pictures/share.mjs
// Chromium converts them to PNG, because chat apps do not show SVG.
import fs from "node:fs";
import { fileURLToPath } from "node:url";
import { chromium } from "@playwright/test";
import { findChromium } from "../chromium.mjs";
import { coin, gift, rays, redPacket, team, worker } from "./blocks.mjs";
import { name, sign } from "./logo.mjs";
import { textBackground } from "./palette.mjs";
import { picture, place, rect, words } from "./svg.mjs";

/**
 * There is no background here, so whatever the sign leaves uncovered stays transparent in the PNG.
 */
const icon = picture(300, 300, place(sign(), 0, 0, 300));
const named = picture(300, 300, [
  rect(0, 0, 300, 300, 0, "white"),
  place(sign(), 75, 40, 150),
  name(39, 214, 44),
]);

/** The card of a shared mini program. WeChat requires a ratio of 5 to 4. */
const card = (title, note, block, fill) =>
  picture(500, 400, [
    rect(0, 0, 500, 400, 0, textBackground(fill)),
    rays(250, 270, 520, "white", 0.08),
    words(title, 250, 70, 54, "white", { weight: 700, fit: 450 }),
    words(note, 250, 128, 26, "white", { weight: 400, fit: 440 }),
    place(block, 145, 176, 210),
  ]);
/**
 * The fill is used as it is, without textBackground(), because no white text lies on it. The block
 * leaves a margin of 25 on each side.
 */
const thumb = (block, fill) => picture(200, 200, [rect(0, 0, 200, 200, 0, fill), place(block, 25, 25, 150)]);

/**
 * Title, note, block of the card, fill, block of the thumbnail. The position in this list
 * determines the file number, so reordering the entries changes which campaign a file shows.
 */
const campaigns = [
  ["组队得Brelo币", "三人成队，一起攒币", team({ suit: "~red" }), "~theme", coin("B")],
  ["幸运大转盘", "报价得奖励，快来参加", gift(), "~orange", gift()],
  ["限时返现金", "Qelvano招募师傅啦", redPacket(), "~theme", redPacket()],
];

const pictures = {
  qlvnIcon: icon,
  qlvnLogo_wx_share: named,
  invite_qlvn_logo: named,
  icon_invite_bg: card(
    "Qelvano邀您加入",
    "好师傅，接好单",
    worker({ suit: "~orange", hand: "thumb" }),
    "~theme",
  ),
};
// Numbers begin at 1: the first campaign becomes shareImage_big_1 and shareImage_small_1. This
// must run before the loop below, which writes whatever `pictures` then holds.
campaigns.forEach(([title, note, block, fill, small], index) => {
  pictures[`shareImage_big_${index + 1}`] = card(title, note, block, fill);
  pictures[`shareImage_small_${index + 1}`] = thumb(small, fill);
});

const browser = await chromium.launch({ executablePath: findChromium() });
const page = await browser.newPage();
for (const [file, svg] of Object.entries(pictures)) {
  // The first match is the size of the svg element itself, since picture() writes that before any
  // shape. Only whole numbers match.
  const [, width, height] = /width="(\d+)" height="(\d+)"/.exec(svg).map(Number);
  // A screenshot covers the viewport, so this gives the PNG the proportions of the picture.
  await page.setViewportSize({ width, height });
  // The browser's default margin would shift the picture and cut off its edges.
  await page.setContent(`<body style="margin:0">${svg}`);
  const path = fileURLToPath(new URL(`../../static/imgs/${file}.png`, import.meta.url));
  await page.screenshot({ path, omitBackground: true });
  console.log(`${file}.png ${Math.round(fs.statSync(path).size / 1024)} kB`);
}
// An open browser would keep the script from ending.
await browser.close();
