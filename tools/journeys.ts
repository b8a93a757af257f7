/** Starts the platform on a free port and walks through the built app; further arguments go to Playwright. */
import { spawn } from "node:child_process";
import { serve } from "../platform/server";

const platform = await serve({ port: 0 });
const child = spawn("npx", ["--no-install", "playwright", "test", ...process.argv.slice(2)], {
  stdio: "inherit",
  env: { ...process.env, APP_ADDRESS: `http://127.0.0.1:${platform.port}` },
});
child.on("close", (code) => {
  process.exitCode = code ?? 1;
  void platform.close();
});
