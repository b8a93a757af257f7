import type { RequestListener } from "node:http";
import { fileURLToPath } from "node:url";
import type { Plugin } from "vite";
import { defineConfig, mergeConfig } from "vitest/config";
import app from "../../vite.config.ts";

const project = fileURLToPath(new URL("../..", import.meta.url)).replaceAll("\\", "/");

/** Serves the app's pictures, which are outside of the gallery's folder. */
const appPictures: Plugin = {
  name: "app-pictures",
  configureServer({ middlewares }) {
    middlewares.use((request, _response, next) => {
      if (request.url?.startsWith("/static/")) request.url = `/@fs/${project}${request.url.slice(1)}`;
      next();
    });
  },
};

/** Answers the components' requests by the local platform. */
const platform: Plugin = {
  name: "platform",
  configureServer(server) {
    let answer: Promise<RequestListener> | undefined;
    server.middlewares.use(async (request, response, next) => {
      if (!/^\/(j?tvd|stand-in\.com|other-side)\b/.test(request.url ?? "")) return next();
      answer ??= server.ssrLoadModule("#platform/server").then(({ requestListener }) => requestListener());
      await (
        await answer
      )(request, response);
    });
  },
};

export default mergeConfig(
  app,
  defineConfig({
    root: fileURLToPath(new URL(".", import.meta.url)),
    base: "/",
    cacheDir: `${project}node_modules/.vite-gallery`,
    plugins: [appPictures, platform],
    server: { open: true, fs: { allow: [project] } },
  }),
);
