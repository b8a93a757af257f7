/** Measures the built app on a slow phone. Figures to read and compare, not a test. */
import { chromium } from "@playwright/test";
import { accounts, rememberSession } from "../journeys/app";
import { serve } from "../platform/server";
import { findChromium } from "./chromium.mjs";

const SLOWDOWN = 4;
const CARDS = 500;
const OPENED_PAGES = 30;

const platform = await serve();
const origin = `http://127.0.0.1:${platform.port}`;
const browser = await chromium.launch({ executablePath: findChromium() });
const context = await browser.newContext({
  baseURL: origin,
  viewport: { width: 375, height: 740 },
  deviceScaleFactor: 2,
  isMobile: true,
  hasTouch: true,
});
// tsx wraps the functions that are sent to the page in this.
await context.addInitScript("globalThis.__name = (wrapped) => wrapped");
const page = await context.newPage();
const devTools = await context.newCDPSession(page);
await devTools.send("Emulation.setCPUThrottlingRate", { rate: SLOWDOWN });

const tile = (name: string) => page.getByRole("button", { name: new RegExp(`^${name}，`) });
const hallList = page.locator(".kit-page:not([inert]) [role=tabpanel]:not([inert]) .scroller");
const cards = hallList.locator("article");

/** When the page next stands on the screen with something that fits `selector`; in ms since it was opened. */
const seen = (selector: string) =>
  page.evaluate(
    (selector) =>
      new Promise<number>((resolve) => {
        const look = () =>
          document.querySelector(selector)
            ? requestAnimationFrame(() => setTimeout(() => resolve(performance.now())))
            : requestAnimationFrame(look);
        look();
      }),
    selector,
  );

/** The start as on any morning, but with an empty browser cache. */
async function start() {
  await devTools.send("Network.enable");
  await devTools.send("Network.clearBrowserCache");
  const scripts = new Set<string>();
  let scriptBytes = 0;
  devTools.on(
    "Network.responseReceived",
    ({ requestId, type }) => void (type === "Script" && scripts.add(requestId)),
  );
  devTools.on("Network.loadingFinished", ({ requestId, encodedDataLength }) => {
    if (scripts.has(requestId)) scriptBytes += encodedDataLength;
  });
  await page.goto("/tvd/appnew/", { waitUntil: "commit" });
  const firstScreen = await seen(".kit-page");
  const sentFirst = scriptBytes;
  const home = await seen(".tab-bar");
  return { firstScreen, home, sentFirst, sent: scriptBytes };
}

/** From the finger's touch to the next page on the screen. */
async function tapToNextPage(): Promise<number> {
  // The app takes two taps in half a second for one.
  await page.waitForTimeout(600);
  const touched = page.evaluate(
    () =>
      new Promise<number>((resolve) =>
        addEventListener("click", ({ timeStamp }) => resolve(timeStamp), { once: true, capture: true }),
      ),
  );
  const shown = seen(".kit-page:not([inert]) .hall");
  await tile("一口价").tap();
  return (await shown) - (await touched);
}

const back = () => page.getByRole("button", { name: "返回" }).last().tap();

/** Runs `action` and tells how long the frames took that the engineer saw meanwhile. */
async function framesDuring(action: () => Promise<unknown>): Promise<number[]> {
  await page.evaluate(() => {
    const frames: number[] = [];
    let last = performance.now();
    const next = (now: number) => {
      frames.push(now - last);
      last = now;
      if (!("framesEnd" in window)) requestAnimationFrame(next);
    };
    Object.assign(window, { frames });
    requestAnimationFrame(next);
  });
  await action();
  return page.evaluate(() => {
    const { frames } = window as unknown as { frames: number[] };
    Object.assign(window, { framesEnd: true });
    return frames;
  });
}

/** Runs down the list as after a quick flick, until so many orders are loaded. */
async function scrollThrough(wanted: number) {
  const run = { x: 180, y: 500, yDistance: -6000, speed: 6000, gestureSourceType: "mouse" } as const;
  while ((await cards.count()) < wanted) await devTools.send("Input.synthesizeScrollGesture", run);
}

async function memory(): Promise<number> {
  await devTools.send("HeapProfiler.collectGarbage");
  const { usedSize } = await devTools.send("Runtime.getHeapUsage");
  return usedSize / 1_000_000;
}

const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? NaN;
const print = (what: string, value: string, aim = "") =>
  console.log(what.padEnd(42) + value.padEnd(26) + aim);
const ms = (value: number) => `${Math.round(value)} ms`;
const kB = (bytes: number) => `${Math.round(bytes / 1000)} kB`;

await rememberSession(page, accounts.complete);
await page.request.post("/other-side/api/fillHall", { data: { kind: "grab", count: CARDS * 1.4 } });

console.log(`\nProcessor slowed ${SLOWDOWN} times, 375 × 740\n`);
const started = await start();
print("JavaScript before the first screen", kB(started.sentFirst), "aim 150 kB");
print("  until the home tab", kB(started.sent));
print("Start to first screen", ms(started.firstScreen), "aim 1000 ms");
print("  to the home tab", ms(started.home));

const firstTap = await tapToNextPage();
const frames = await framesDuring(() => scrollThrough(CARDS));
await back();
print(`Longest frame in ${CARDS} cards of the hall`, ms(Math.max(...frames)), "aim below 1000 ms");
print("  frames over 50 ms", `${frames.filter((frame) => frame > 50).length} of ${frames.length}`);

const taps: number[] = [];
async function openAndClose(times: number) {
  for (let opened = 0; opened < times; opened += 1) {
    taps.push(await tapToNextPage());
    await back();
  }
}
// Code that has run a few times takes its final place in memory.
await openAndClose(5);
const before = await memory();
await openAndClose(OPENED_PAGES);
print("Tap to the hall", ms(median(taps)), "aim 100 ms");
print("  for the first time", ms(firstTap));
print(
  `Memory after ${OPENED_PAGES} more pages`,
  `${before.toFixed(1)} → ${(await memory()).toFixed(1)} MB`,
  "aim no growth",
);

await browser.close();
await platform.close();
