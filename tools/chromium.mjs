import { execFileSync } from "node:child_process";
import { accessSync, constants } from "node:fs";
import { delimiter, join } from "node:path";
import { chromium } from "@playwright/test";

/** Names of the browser's program. The first one draws no window, so tests need only a third of the processor time. */
const NAMES = [
  "chromium-headless-shell",
  "chromium",
  "chromium-browser",
  "google-chrome",
  "google-chrome-stable",
  "chrome",
  "microsoft-edge",
];

const isExecutable = (path) => {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
};

/**
 * Finds the browser for the journeys: CHROMIUM_PATH, one on the PATH, or Playwright's own. Undefined if there is none.
 */
export function findChromium() {
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH;
  const folders = (process.env.PATH ?? "").split(delimiter);
  const candidates = NAMES.flatMap((name) => folders.map((folder) => join(folder, name)));
  return [...candidates, chromium.executablePath()].find(isExecutable);
}

/**
 * Installs a browser, as root on Linux from the system's packages, otherwise Playwright's own. Returns its path, or
 * undefined if that failed.
 */
export function installChromium() {
  const attempts =
    process.platform === "linux" && process.getuid?.() === 0
      ? [
          ["apt-get", ["update"]],
          ["apt-get", ["install", "-y", "--no-install-recommends", "chromium-headless-shell"]],
        ]
      : [["npx", ["playwright", "install", "chromium"]]];
  try {
    for (const [command, args] of attempts) execFileSync(command, args, { stdio: "ignore" });
  } catch (error) {
    console.error(`Installing a browser failed: ${error.message}`);
  }
  return findChromium();
}
