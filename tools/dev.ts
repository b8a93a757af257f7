// Serves the app while developing. `tools/start.mjs` runs this file so that it restarts when the local platform changes.
import { serveApp } from "./serve";

await serveApp({
  isDev: true,
  port: Number(process.env.PORT || 5180),
  host: process.env.HOST || "127.0.0.1",
});
