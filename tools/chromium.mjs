import { execFileSync } from "node:child_process";
import { accessSync, constants } from "node:fs";
import { delimiter, join } from "node:path";
import { chromium } from "@playwright/test";

/** The first one has no window to draw, so a test takes a third of the work. */
const NAMES = [
  "chromium-headless-shell",
  "chromium",
  "chromium-browser",
  "google-chrome",
  "google-chrome-stable",
  "chrome",
  "microsoft-edge",
];

const runs = (path) => {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
};

/** The browser for the journeys: CHROMIUM_PATH, one on the PATH, or Playwright's own; undefined when there is none. */
export function findChromium() {
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH;
  const folders = (process.env.PATH ?? "").split(delimiter);
  const candidates = NAMES.flatMap((name) => folders.map((folder) => join(folder, name)));
  return [...candidates, chromium.executablePath()].find(runs);
}

/** Installs a browser where this machine can: from its packages as root, else Playwright's own. */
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
    console.error(`No browser could be installed: ${error.message}`);
  }
  return findChromium();
}
