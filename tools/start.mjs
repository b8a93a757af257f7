// Installs the packages, builds the app and starts it with the local platform. `--dev` adds hot reload.
import { spawn, spawnSync } from "node:child_process";
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from "node:fs";
import { createServer } from "node:net";
import { prepare, root } from "./setup.mjs";

process.chdir(root);

const isDev = process.argv.includes("--dev");
const port = Number(process.env.PORT || 5180);
const host = process.env.HOST || "127.0.0.1";
const BUILD_STAMP = "dist/web.stamp";

function stop(message) {
  console.error(`\n${message}\n`);
  process.exit(1);
}

const changedAt = (path) =>
  statSync(path).isDirectory()
    ? Math.max(0, ...readdirSync(path).map((name) => changedAt(`${path}/${name}`)))
    : statSync(path).mtimeMs;

/** Settings that are part of the built app. If they have changed, the app is built again. */
const settings = JSON.stringify(
  Object.entries(process.env)
    .filter(([name]) => name.startsWith("APP_"))
    .sort(),
);

function isBuilt() {
  if (!existsSync("dist/web/index.html") || !existsSync(BUILD_STAMP)) return false;
  const tools = ["vite.config.ts", "tools/rpx.ts", "tools/vantStyles.ts", "package-lock.json"];
  const sources = ["src", "static", "index.html", ...tools];
  const { settings: builtWith, startedAt } = JSON.parse(readFileSync(BUILD_STAMP, "utf8"));
  return builtWith === settings && sources.every((path) => changedAt(path) < startedAt);
}

function build() {
  console.log("Building the app ...");
  const startedAt = Date.now();
  const { status } = spawnSync(
    process.execPath,
    ["node_modules/vite/bin/vite.js", "build", "--logLevel", "warn"],
    {
      stdio: "inherit",
    },
  );
  if (status !== 0) stop("Building the app failed. Fix the error above and run this again.");
  writeFileSync(BUILD_STAMP, JSON.stringify({ settings, startedAt }));
}

/** Rejects if the port is in use. Runs first, so that the developer need not wait for the packages to learn that. */
const checkPort = () =>
  new Promise((resolve, reject) => {
    const probe = createServer().once("error", reject);
    probe.listen(port, host, () => probe.close(resolve));
  });

/**
 * Installs, builds and starts. This is a function, because an old Node could not parse `await` at the top level, and so
 * not report that it is too old.
 */
async function start() {
  await checkPort();
  prepare();
  if (isDev) return watchPlatform();
  if (!isBuilt()) build();
  const { register } = await import("tsx/esm/api");
  register();
  const { serveApp } = await import("./serve.ts");
  await serveApp({ isDev, port, host });
}

/** Restarts the server when a file of the local platform changes; the app itself is reloaded by Vite. */
function watchPlatform() {
  const watcher = ["node_modules/tsx/dist/cli.mjs", "watch", "--clear-screen=false", "tools/dev.ts"];
  spawn(process.execPath, watcher, { stdio: "inherit" });
}

start().catch((error) =>
  stop(
    error.code === "EADDRINUSE" ? `Port ${port} is in use. Stop the other program or set PORT.` : error.stack,
  ),
);
