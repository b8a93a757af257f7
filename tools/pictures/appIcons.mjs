// Writes the icons of the phone apps: node tools/pictures/appIcons.mjs
import { fileURLToPath } from "node:url";
import { chromium } from "@playwright/test";
import { findChromium } from "../chromium.mjs";
import { sign } from "./logo.mjs";
import { picture, place, rect } from "./svg.mjs";

const pictures = {
  // Apple refuses transparent corners and rounds them itself.
  ios: picture(1024, 1024, [rect(0, 0, 1024, 1024, 0, "~theme"), place(sign(), 0, 0, 1024)]),
  android: picture(192, 192, place(sign(), 0, 0, 192)),
  // Android cuts the icon to any shape within the inner 264 px, and colours the background.
  android_foreground: picture(432, 432, place(sign({ background: "none" }), 91, 91, 250)),
};

const browser = await chromium.launch({ executablePath: findChromium() });
const page = await browser.newPage();
for (const [name, svg] of Object.entries(pictures)) {
  const [, width, height] = /width="(\d+)" height="(\d+)"/.exec(svg).map(Number);
  await page.setViewportSize({ width, height });
  await page.setContent(`<body style="margin:0">${svg}`);
  const path = fileURLToPath(new URL(`../phone/icons/${name}.png`, import.meta.url));
  await page.screenshot({ path, omitBackground: name !== "ios" });
}
await browser.close();
