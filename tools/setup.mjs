// Checks the version of Node and installs the packages, if necessary. The commands call it first.
import { execFileSync } from "node:child_process";
import { existsSync, lstatSync, statSync } from "node:fs";
import { fileURLToPath } from "node:url";

export const root = fileURLToPath(new URL("..", import.meta.url));

/** Whether Vite and ESLint run on this version of Node. The same versions are in `engines` in package.json. */
export function isSupportedNode(version) {
  const [major, minor] = version.split(".").map(Number);
  return major >= 24 || (major === 22 && minor >= 13) || (major === 20 && minor >= 19);
}

function checkNode() {
  if (isSupportedNode(process.versions.node)) return;
  console.error(
    `This is Node ${process.versions.node}. Install 20.19 or a later 20, 22.13 or a later 22, or 24 or newer.`,
  );
  process.exit(1);
}

function installPackages() {
  // Don't install into a linked folder: it belongs to another checkout, and `npm ci` would delete its packages.
  if (lstatSync(`${root}node_modules`, { throwIfNoEntry: false })?.isSymbolicLink()) return;
  const installed = `${root}node_modules/.package-lock.json`;
  if (existsSync(installed) && statSync(installed).mtimeMs >= statSync(`${root}package-lock.json`).mtimeMs)
    return;
  console.log("Installing packages ...");
  execFileSync("npm", ["ci", "--no-audit", "--no-fund"], {
    cwd: root,
    stdio: "inherit",
    shell: process.platform === "win32",
  });
}

export function prepare() {
  checkNode();
  installPackages();
}
