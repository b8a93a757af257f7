// Runs the browser tests with the built app and a local platform on a free port. Passes its arguments to Playwright.
import { spawn } from "node:child_process";
import { serve } from "../platform/server";

const platform = await serve({ port: 0 });
// Give each run its own folder: runs at the same time would delete each other's traces.
const output = `--output=test-results/${process.pid}`;
const child = spawn("npx", ["--no-install", "playwright", "test", output, ...process.argv.slice(2)], {
  stdio: "inherit",
  env: { ...process.env, APP_ADDRESS: `http://127.0.0.1:${platform.port}` },
});
child.on("close", (code) => {
  process.exitCode = code ?? 1;
  void platform.close();
});
