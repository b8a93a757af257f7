// Measures the built app on a simulated slow phone and prints the results. They are for comparison; nothing fails.
// `npm run bench -- 9` shows the medians of nine runs. `npm run bench -- 9 start` measures only the start of the app.
import { availableParallelism, loadavg } from "node:os";
import { chromium, type Browser, type Page } from "@playwright/test";
import { accounts, leaveNotificationsOpen, rememberSession } from "../journeys/app";
import { serve } from "../platform/server";
import { findChromium } from "./chromium.mjs";

const RUNS = Number(process.argv[2] ?? 3);
const ONLY_START = process.argv[3] === "start";
const SLOWDOWN = 4;
const CARDS = 500;
const OPENED_PAGES = 30;
/** The app ignores taps that follow another one within half a second. */
const BETWEEN_TAPS_MS = 600;

const ROWS = {
  script: ["Script before the first screen", "kB", "256"],
  scriptHome: ["  until home", "kB", ""],
  firstScreen: ["Start to first screen", "ms", ""],
  home: ["  to home", "ms", "872; our time includes a required wait of 500 ms"],
  firstHall: ["First tap to the hall", "ms", "197"],
  firstCard: ["  to its first card", "ms", "585"],
  laterHall: ["Later taps to the hall", "ms", "96"],
  laterCard: ["  to its first card", "ms", "336"],
  longFrames: [`Scrolling ${CARDS} cards, frames over 50 ms`, "%", "4"],
  middleFrame: ["  middle frame", "ms", "17"],
  openOrder: [`Opening an order over ${CARDS} cards`, "ms", ""],
  closeOrder: ["  going back", "ms", ""],
  shortForm: ["Opening a completion form", "ms", ""],
  longForm: ["  of 10 products with 100 pictures", "ms", "as fast as the short one"],
  memory: ["Memory before more pages", "MB", ""],
  memoryLater: [`  after ${OPENED_PAGES} of them`, "MB", "no growth"],
} as const;

type Row = keyof typeof ROWS;
type Figures = Partial<Record<Row, number[]>>;

const CURRENT_PAGE = ".kit-page:not([inert])";
/** Home is built below the start picture, which is shown for at least half a second. */
const WITHOUT_START_PICTURE = "body:not(:has(.launch))";
const HOME = `${CURRENT_PAGE} [aria-label^="一口价，"]`;
const HALL = `${CURRENT_PAGE} .hall`;
const CARD = `${CURRENT_PAGE} [role=tabpanel]:not([inert]) article`;
const ORDER = `${CURRENT_PAGE} main h2`;
const WRITE_OFF = `${CURRENT_PAGE} >> role=button[name="核销"]`;
const BACK = `${CURRENT_PAGE} [aria-label="返回"]`;

/**
 * Waits until an element that matches `selector` is drawn on the screen. Returns the time in ms since the app's start.
 */
const shownAt = (page: Page, selector: string) =>
  page.evaluate(
    (selector) =>
      new Promise<number>((resolve) => {
        const isVisible = (element: Element) => {
          const { top, bottom, width } = element.getBoundingClientRect();
          const isDrawn = element.checkVisibility({ opacityProperty: true, visibilityProperty: true });
          return width > 0 && bottom > 0 && top < innerHeight && isDrawn;
        };
        const look = () => {
          if ([...document.querySelectorAll(selector)].some(isVisible))
            setTimeout(() => resolve(performance.now()));
          else requestAnimationFrame(look);
        };
        requestAnimationFrame(look);
      }),
    selector,
  );

/** Taps `target`. Returns how many ms it takes until each of the `expected` elements is drawn. */
async function tap(page: Page, target: string, ...expected: string[]): Promise<number[]> {
  await page.waitForTimeout(BETWEEN_TAPS_MS);
  const touched = page.evaluate(
    () =>
      new Promise<number>((resolve) =>
        addEventListener("click", ({ timeStamp }) => resolve(timeStamp), { once: true, capture: true }),
      ),
  );
  const shown = expected.map((selector) => shownAt(page, selector));
  await page.locator(target).first().tap();
  const from = await touched;
  return (await Promise.all(shown)).map((at) => at - from);
}

/**
 * Returns the time of the first paint with content, and the size of all scripts loaded by then and by the time `home`.
 */
const startFigures = (page: Page, home: number): Promise<Figures> =>
  page.evaluate((home) => {
    const firstScreen = performance.getEntriesByName("first-contentful-paint")[0]?.startTime ?? NaN;
    const scripts = (performance.getEntriesByType("resource") as PerformanceResourceTiming[]).filter(
      ({ name }) => /\.js(\?|$)/.test(name),
    );
    const kBUntil = (time: number) =>
      scripts.reduce((sum, file) => sum + (file.responseEnd <= time ? file.encodedBodySize : 0), 0) / 1000;
    return {
      script: [kBUntil(firstScreen)],
      scriptHome: [kBUntil(home)],
      firstScreen: [firstScreen],
      home: [home],
    };
  }, home);

/** Runs `action` and returns the duration in ms of each frame that was drawn meanwhile. */
async function framesDuring(page: Page, action: () => Promise<unknown>): Promise<number[]> {
  const recorder = await page.evaluateHandle(() => {
    const frames: number[] = [];
    let last = performance.now();
    let request = 0;
    const next = (now: number) => {
      frames.push(now - last);
      last = now;
      request = requestAnimationFrame(next);
    };
    request = requestAnimationFrame(next);
    return { frames, stop: () => cancelAnimationFrame(request) };
  });
  await action();
  return recorder.evaluate(({ frames, stop }) => {
    stop();
    return frames;
  });
}

/** Opens the completion form of an order with this many products and saved pictures. Returns how many ms it took. */
async function openForm(page: Page, products: number, pictures: number): Promise<number> {
  const control = async (name: string, data: object) =>
    (await page.request.post(`/other-side/api/${name}`, { data })).json();
  const codes = Array.from({ length: products }, (_, index) => `P${index}`);
  const { orderNo } = await control("giveOrder", {
    mobile: accounts.complete,
    stage: "signedIn",
    category: 3,
    products: codes.map((productCode) => ({ productCode, productTypeName: productCode })),
  });
  const addresses = Array.from(
    { length: pictures / products / 2 },
    (_, index) => `/tvd/appnew/static/imgs/verificationCate${index + 1}.svg`,
  );
  const installPics = Object.fromEntries(
    codes.flatMap((code) => ["before", "after"].map((field) => [`${code}-${field}`, addresses])),
  );
  await control("completionForm", { orderNo, info: { installPics, multipleProductWriteOff: "1" } });
  await page.goto(`/tvd/appnew/pages/order/orderDetail?orderNo=${orderNo}`);
  await page.locator(WRITE_OFF).first().waitFor();
  const [opened = NaN] = await tap(page, WRITE_OFF, `${CURRENT_PAGE} .image-tile`);
  return opened;
}

const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? NaN;

/** Measures everything once, as a new user of the app. */
async function run(browser: Browser, baseURL: string): Promise<Figures> {
  const context = await browser.newContext({
    baseURL,
    viewport: { width: 375, height: 740 },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
  });
  await context.addCookies([{ name: "world", value: crypto.randomUUID(), url: baseURL }]);
  // Define `__name`: tsx adds calls of it to the functions that run in the page, where it does not exist.
  await context.addInitScript("globalThis.__name = (wrapped) => wrapped");
  await context.addInitScript(leaveNotificationsOpen);
  const page = await context.newPage();
  const devTools = await context.newCDPSession(page);
  await devTools.send("Emulation.setCPUThrottlingRate", { rate: SLOWDOWN });
  await rememberSession(page, accounts.complete);
  await page.request.post("/other-side/api/fillHall", { data: { kind: "grab", count: CARDS * 1.4 } });

  const memory = async () => {
    await devTools.send("HeapProfiler.collectGarbage");
    return (await devTools.send("Runtime.getHeapUsage")).usedSize / 1_000_000;
  };
  const taps: number[][] = [];
  const openHall = async (times: number) => {
    for (let opened = 0; opened < times; opened += 1) {
      taps.push(await tap(page, HOME, HALL, CARD));
      await tap(page, BACK, HOME);
    }
  };
  /** Scrolls down the list by quick swipes until `CARDS` orders are loaded. */
  const scroll = async () => {
    const flick = { x: 180, y: 500, yDistance: -6000, speed: 6000, gestureSourceType: "mouse" } as const;
    while ((await page.locator(CARD).count()) < CARDS)
      await devTools.send("Input.synthesizeScrollGesture", flick);
  };

  await page.goto("/tvd/appnew/", { waitUntil: "commit" });
  const home = await shownAt(page, `${WITHOUT_START_PICTURE} ${HOME}`);
  const start = await startFigures(page, home);
  if (ONLY_START) {
    await context.close();
    return start;
  }

  // Run the code a few times before measuring, because the browser then optimises it, which takes memory once.
  await openHall(6);
  const before = await memory();
  await openHall(OPENED_PAGES);
  const after = await memory();
  const [[firstHall = NaN, firstCard = NaN] = [], ...later] = taps;

  await tap(page, HOME, CARD);
  const frames = await framesDuring(page, scroll);
  const inSight = await page
    .locator(CARD)
    .evaluateAll((cards) => cards.findIndex((card) => card.getBoundingClientRect().top > innerHeight / 4));
  const card = `:nth-match(${CARD}, ${inSight + 1})`;
  // Mark one card: searching for any card would measure hundreds of them in each frame.
  await page.locator(card).evaluate((element) => (element.id = "tapped"));
  const [openOrder = NaN] = await tap(page, `${card} >> text=去抢单`, ORDER);
  const [closeOrder = NaN] = await tap(page, BACK, `${CURRENT_PAGE} #tapped`);
  const shortForm = await openForm(page, 1, 2);
  const longForm = await openForm(page, 10, 100);
  await context.close();

  return {
    ...start,
    firstHall: [firstHall],
    firstCard: [firstCard],
    laterHall: later.map(([hall = NaN]) => hall),
    laterCard: later.map(([, card = NaN]) => card),
    longFrames: [(frames.filter((frame) => frame > 50).length / frames.length) * 100],
    middleFrame: [median(frames)],
    openOrder: [openOrder],
    closeOrder: [closeOrder],
    shortForm: [shortForm],
    longForm: [longForm],
    memory: [before],
    memoryLater: [after],
  };
}

const [load = 0] = loadavg();
const platform = await serve();
const browser = await chromium.launch({ executablePath: findChromium() });
const runs: Figures[] = [];
while (runs.length < RUNS) {
  runs.push(await run(browser, `http://127.0.0.1:${platform.port}`));
  if (process.stderr.isTTY) process.stderr.write(`run ${runs.length} of ${RUNS}\r`);
}
await browser.close();
await platform.close();

console.log(`\nMedians of ${RUNS} runs, processor slowed ${SLOWDOWN} times, 375 × 740`);
if (load > availableParallelism() / 4)
  console.log("The machine was busy, so the times are too long. Run this again when it is idle.");
console.log();
for (const [row, [what, unit, target]] of Object.entries(ROWS)) {
  if (!runs[0]?.[row as Row]) continue;
  const value = median(runs.flatMap((figures) => figures[row as Row] ?? []));
  const shown = unit === "MB" ? value.toFixed(1) : String(Math.round(value));
  console.log(what.padEnd(42) + shown.padStart(6) + ` ${unit}`.padEnd(7) + (target && `target ${target}`));
}
