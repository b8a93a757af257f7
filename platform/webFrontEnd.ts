// The web host: serves the app's own web build, and stand-ins for the platform's other pages.
import { existsSync } from "node:fs";
import { readFile } from "node:fs/promises";
import { fileURLToPath } from "node:url";
import { serveStatic } from "@hono/node-server/serve-static";
import { Hono } from "hono";
import { compress } from "hono/compress";
import QRCode from "qrcode";
import { articlePage } from "./articlePage";
import { standInPage } from "./standInPage";
import type { PlatformEnv } from "./server";
import { uploadPage } from "./uploadPage";
import { readChat } from "./world/messages";
import { findEngineer } from "./world/sessions";
import { articleAt } from "./world/library";

export const APP_PATH = "/tvd/appnew/";

const build = fileURLToPath(new URL("../dist/web", import.meta.url));
const pictures = fileURLToPath(new URL("../static/imgs", import.meta.url));

/** The platform's own pictures, each with the picture of the app that stands in for it. */
const PICTURES: Record<string, string> = {
  "appnewIndexTop.png": "welcome2_1.svg",
  "painter__qlvnLogo.png": "qlvnLogo335.svg",
  "painter__light.png": "icon_star.svg",
  "painter__default.png": "icon_star.svg",
  "tmallRuleTest.png": "tmallRuleTest.svg",
  "jdRuleTest.png": "jdRuleTest.svg",
  "praiseGuide.jpg": "goodReviewExam.svg",
  "pddServiceCodePic.png": "pddServiceCode.svg",
  "repairVideoExample.png": "repairVideoExample.svg",
  "signaturePlaceholder.png": "addSignature.svg",
};

const openBuild = () =>
  serveStatic<PlatformEnv>({
    root: build,
    rewriteRequestPath: (path) => path.slice(APP_PATH.length - 1),
    onFound: (path, context) => {
      // Let browsers keep these files for a year: their addresses change with their content.
      const forever = path.includes("/assets/") || context.req.query("v") !== undefined;
      context.header("Cache-Control", forever ? "public, max-age=31536000, immutable" : "no-cache");
    },
  });

/** Serves the built app. Created at the first request, because there may be no build during development. */
let appFiles: ReturnType<typeof openBuild> | undefined;

export const webFrontEnd = new Hono<PlatformEnv>()
  .on("GET", ["/", APP_PATH.slice(0, -1)], (context) => context.redirect(APP_PATH))
  .use(`${APP_PATH}*`, compress())
  .use(`${APP_PATH}*`, (context, next) => (appFiles ??= openBuild())(context, next))
  .get(`${APP_PATH}*`, async (context) => {
    // Addresses without an extension are pages of the app, which all get the same document.
    if (/\.\w+$/.test(context.req.path)) return context.notFound();
    const page = `${build}/index.html`;
    if (!existsSync(page)) return context.text("The app is not built yet. `npm start` builds it.", 503);
    context.header("Cache-Control", "no-cache");
    return context.html(await readFile(page, "utf8"));
  })
  .get("/ksrStaticWeb/images/recruitSurveyCode.png", async ({ body, var: { origin } }) => {
    const code = await QRCode.toString(`${origin}/tvd/mh5/?page=recruitSurvey`, { type: "svg" });
    return body(code, 200, { "Content-Type": "image/svg+xml" });
  })
  .get("/image/projectAd.png", async ({ body }) => {
    const poster = await readFile(new URL("projectPoster.svg", import.meta.url), "utf8");
    return body(poster, 200, { "Content-Type": "image/svg+xml" });
  })
  .on("GET", ["/ksrStaticWeb/images/:file", "/image/:file"], async (context) => {
    const file = context.req.param("file");
    const picture = PICTURES[file];
    if (!picture) return context.notFound();
    const drawing = await readFile(`${pictures}/${picture}`, "utf8");
    // Make the grey star from the yellow one by replacing its colour.
    const shown = file === "painter__default.png" ? drawing.replace("#FFC24A", "#DCDFE6") : drawing;
    return context.body(shown, 200, { "Content-Type": "image/svg+xml" });
  })
  .get("/s/:article", (context) => {
    const article = articleAt(context.req.param("article"));
    return article ? context.html(articlePage(article)) : context.notFound();
  })
  .get("/tvd/mh5/*", ({ req, var: { origin, world }, html, redirect }) => {
    const query = req.query();
    if (query.page === "onlineMessage") readChat(findEngineer(world, query.token ?? ""));
    if (query.page === "uploadFile") return html(uploadPage(query, origin));
    // The agreement that asks for consent is shown by a page of the app's own web build.
    return query.page === "notifyDetail" && query.showBtn
      ? redirect(
          `${APP_PATH}pages/toolsPage/dravoProtocol?${new URLSearchParams({ ...query, hasLogin: "1" })}`,
        )
      : html(standInPage(req.path, query, origin));
  });
