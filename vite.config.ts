import { createHash } from "node:crypto";
import { readdirSync, readFileSync } from "node:fs";
import { cp } from "node:fs/promises";
import { join, resolve } from "node:path";
import { fileURLToPath } from "node:url";
import vue from "@vitejs/plugin-vue";
import { normalizePath, type Plugin } from "vite";
import { defineConfig } from "vitest/config";
import { flagNames } from "./tools/flagNames.ts";
import { writeLicensePage } from "./tools/licensePage.ts";
import { rpxToRem } from "./tools/rpx.ts";
import { rankVantStyles, removeVantIcons } from "./tools/vantStyles.ts";

const root = fileURLToPath(new URL(".", import.meta.url));
const phone = process.env.APP_TARGET === "phone";

// The app must use Beijing time on every phone. Run the tests in a distant time zone to find code that uses local time.
if (process.env.VITEST) process.env.TZ ??= "America/New_York";

/** Returns a hash of all files in `folder`. */
function versionOf(folder: string): string {
  const hash = createHash("sha256");
  const files = readdirSync(folder, { recursive: true, withFileTypes: true }).filter((entry) =>
    entry.isFile(),
  );
  for (const path of files.map(({ parentPath, name }) => join(parentPath, name)).sort()) {
    hash.update(path.slice(folder.length)).update(readFileSync(path));
  }
  return hash.digest("hex").slice(0, 8);
}

/**
 * Copies pictures and sounds to the built app. They keep their names, because servers and shared links use them too.
 * The app adds `PICTURES_VERSION` to the addresses of its pictures, so that browsers can cache them.
 */
function staticFolder(): Plugin {
  let outDir = "";
  return {
    name: "static-folder",
    apply: "build",
    config: () => ({
      define: { "import.meta.env.PICTURES_VERSION": JSON.stringify(versionOf(`${root}static`)) },
    }),
    configResolved: (config) => void (outDir = config.build.outDir),
    closeBundle: () => cp(`${root}static`, resolve(root, outDir, "static"), { recursive: true }),
  };
}

/** Puts the logo into the document, so that it is on the screen before the app's code has been loaded and run. */
const launchLogo = (): Plugin => ({
  name: "launch-logo",
  transformIndexHtml: {
    order: "pre",
    handler: (html) =>
      html.replace("<!-- logo -->", readFileSync(`${root}static/imgs/welcome2_2.svg`, "utf8").trim()),
  },
});

const LICENSE_LIST = "licenses.json";

/** Adds a page with the licences of all packages to the built app, as MIT, BSD and Apache require. */
function licenseNotices(): Plugin {
  let outDir = "";
  return {
    name: "license-notices",
    apply: "build",
    configResolved: (config) => void (outDir = resolve(root, config.build.outDir)),
    writeBundle: () => writeLicensePage(`${outDir}/${LICENSE_LIST}`, `${outDir}/licenses.html`),
  };
}

/**
 * Code that is loaded together is built into one file, because on a slow phone every file costs time, however small. A
 * module that matches several groups belongs to the one with the highest priority.
 */
const sharedFiles = [
  { name: "app", tags: ["$initial" as const], priority: 5 },
  { name: "homeLater", test: /tabBar\/home\/(components\/HomeOffers\.vue|homeDialogs\.ts)/, priority: 3 },
  { name: "common", minShareCount: 8, priority: 2 },
  { name: "hall", test: /order\/task\.vue/, priority: 1 },
];

export default defineConfig({
  root,
  // The path of the web build on the platform's web host. The phone app serves its files from the root.
  base: phone ? "/" : "/tvd/appnew/",
  envPrefix: "APP_",
  publicDir: false,
  // Give each dev server its own cache: servers that run at the same time would delete each other's files.
  cacheDir: `node_modules/.vite${process.env.PORT ? `-${process.env.PORT}` : ""}`,
  plugins: [vue(), launchLogo(), flagNames(`${root}src/apis`), staticFolder(), licenseNotices()],
  resolve: { alias: { "@": `${root}src`, "#platform": `${root}platform` } },
  // Don't watch built files: `npm run phone` would reload pages that are open in the dev server.
  server: {
    watch: { ignored: ["dist", "android", "ios"].map((folder) => normalizePath(`${root}${folder}/**`)) },
  },
  css: { postcss: { plugins: [rpxToRem(), rankVantStyles(), removeVantIcons()] } },
  build: {
    outDir: phone ? "dist/phone" : "dist/web",
    target: "es2020",
    license: { fileName: LICENSE_LIST },
    chunkSizeWarningLimit: 700,
    rolldownOptions: { output: { codeSplitting: { groups: sharedFiles } } },
  },
  test: {
    restoreMocks: true,
    // Some tests load the whole app, which is slow on a busy machine.
    testTimeout: 60_000,
    projects: [
      {
        extends: true,
        test: {
          name: "app",
          include: ["src/**/*.test.ts"],
          setupFiles: ["tools/test-setup.ts"],
          // Each test file gets its own document. `vmThreads` loads happy-dom only once for all of them.
          environment: "happy-dom",
          pool: "vmThreads",
          // Vant's components import style sheets, which Node cannot load without Vite.
          server: { deps: { inline: ["vant"] } },
        },
      },
      {
        extends: true,
        test: {
          name: "node",
          include: ["{platform,tools}/**/*.test.ts"],
          environment: "node",
          pool: "threads",
        },
      },
    ],
  },
});
