import { defineConfig } from "@playwright/test";
import { findChromium } from "./tools/chromium.mjs";

/** `npm test` starts the platform and names its address. */
export default defineConfig({
  testDir: "journeys",
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  // A busy machine may miss a moment once; the report still names such a test.
  retries: process.env.CI ? 1 : 0,
  // Each keeps a browser, a page and the platform busy.
  workers: "75%",
  timeout: 60_000,
  expect: { timeout: 15_000 },
  reporter: process.env.JOURNEY_REPORT
    ? [["line"], ["json", { outputFile: process.env.JOURNEY_REPORT }]]
    : "list",
  use: {
    baseURL: process.env.APP_ADDRESS ?? "http://127.0.0.1:5180",
    viewport: { width: 375, height: 740 },
    hasTouch: true,
    isMobile: true,
    locale: "zh-CN",
    timezoneId: "Asia/Shanghai",
    trace: "retain-on-failure",
    launchOptions: { executablePath: findChromium() },
  },
});
