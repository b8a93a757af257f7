import { defineConfig } from "@playwright/test";
import { findChromium } from "./tools/chromium.mjs";

// Settings of the browser tests. `npm run journeys` starts the local platform and passes its address in APP_ADDRESS.
export default defineConfig({
  testDir: "journeys",
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  // Timing can fail on a busy machine. The report lists tests that passed only when retried as flaky.
  retries: process.env.CI ? 1 : 0,
  // Leave some processors free, because each worker also uses a browser and the platform.
  workers: "75%",
  // A busy machine must not make tests fail.
  timeout: 180_000,
  expect: { timeout: 45_000 },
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
    contextOptions: { reducedMotion: "reduce" },
    trace: "retain-on-failure",
    launchOptions: { executablePath: findChromium() },
  },
});
