import { fileURLToPath } from "node:url";
import type { Plugin } from "vite";
import { defineConfig, mergeConfig } from "vitest/config";
import app from "../../vite.config.ts";

const project = fileURLToPath(new URL("../..", import.meta.url)).replaceAll("\\", "/");

/** The app's pictures lie outside of this page's folder. */
const appPictures: Plugin = {
  name: "app-pictures",
  configureServer({ middlewares }) {
    middlewares.use((request, _response, next) => {
      if (request.url?.startsWith("/static/")) request.url = `/@fs/${project}${request.url.slice(1)}`;
      next();
    });
  },
};

export default mergeConfig(
  app,
  defineConfig({
    root: fileURLToPath(new URL(".", import.meta.url)),
    base: "/",
    cacheDir: `${project}node_modules/.vite-gallery`,
    plugins: [appPictures],
    server: { open: true, fs: { allow: [project] } },
  }),
);
