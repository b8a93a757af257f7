/** The web host: the app's own web build, and stand-ins for the platform's other pages. */
import { existsSync } from "node:fs";
import { readFile } from "node:fs/promises";
import { fileURLToPath } from "node:url";
import { serveStatic } from "@hono/node-server/serve-static";
import { Hono } from "hono";
import { compress } from "hono/compress";
import { standInPage } from "./standInPage";
import type { PlatformEnv } from "./server";

export const APP_PATH = "/tvd/appnew/";

const build = fileURLToPath(new URL("../dist/web", import.meta.url));

const appFiles = serveStatic<PlatformEnv>({
  root: build,
  rewriteRequestPath: (path) => path.slice(APP_PATH.length - 1),
  onFound: (path, context) => {
    const forever = path.includes("/assets/");
    context.header("Cache-Control", forever ? "public, max-age=31536000, immutable" : "no-cache");
  },
});

export const webFrontEnd = new Hono<PlatformEnv>()
  .on("GET", ["/", APP_PATH.slice(0, -1)], (context) => context.redirect(APP_PATH))
  .use(`${APP_PATH}*`, compress())
  .use(`${APP_PATH}*`, appFiles)
  .get(`${APP_PATH}*`, async (context) => {
    // Every page of the app has an address of its own, and all are the same document.
    if (/\.\w+$/.test(context.req.path)) return context.notFound();
    const page = `${build}/index.html`;
    if (!existsSync(page)) return context.text("The app is not built yet. `npm start` builds it.", 503);
    context.header("Cache-Control", "no-cache");
    return context.html(await readFile(page, "utf8"));
  })
  .get("/tvd/mh5/*", (context) => context.html(standInPage(context.req.path, context.req.query())));
