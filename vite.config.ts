import { createHash } from "node:crypto";
import { readdirSync, readFileSync } from "node:fs";
import { cp } from "node:fs/promises";
import { join, resolve } from "node:path";
import { fileURLToPath } from "node:url";
import vue from "@vitejs/plugin-vue";
import { normalizePath, type Plugin } from "vite";
import { defineConfig } from "vitest/config";
import { writeLicensePage } from "./tools/licensePage.ts";
import { rpxToRem } from "./tools/rpx.ts";
import { rankVantStyles, removeVantIcons } from "./tools/vantStyles.ts";

const root = fileURLToPath(new URL(".", import.meta.url));
const phone = process.env.APP_TARGET === "phone";

// Days and times are those of Beijing on every phone. In a zone half a day off, tests find code that reads local ones.
if (process.env.VITEST) process.env.TZ ??= "America/New_York";

/** Changes whenever a file in `folder` does. */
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
 * Pictures and sounds keep their names in the built app, because servers and shared links use them too. The app adds
 * a version to the addresses of its pictures, so that browsers don't ask for them again at every start.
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

const LICENSE_LIST = "licenses.json";

/** MIT, BSD and Apache ask that their texts come with the app. */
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
 * On a slow phone every file costs time, however small, so what is needed together comes in one: the app with its
 * first screen, home, what home shows next, the pieces that many pages share, and the order hall. Higher groups
 * choose first.
 */
const sharedFiles = [
  { name: "app", tags: ["$initial" as const], priority: 5 },
  { name: "home", test: /tabBar\/home\/home\.vue/, priority: 4 },
  { name: "homeLater", test: /tabBar\/home\/(components\/HomeOffers\.vue|homeDialogs\.ts)/, priority: 3 },
  { name: "common", minShareCount: 8, priority: 2 },
  { name: "hall", test: /order\/task\.vue/, priority: 1 },
];

export default defineConfig({
  root,
  // The web build lies under this path on the platform's web host; the phone serves it from the root.
  base: phone ? "/" : "/tvd/appnew/",
  envPrefix: "APP_",
  publicDir: false,
  // Dev servers side by side would throw out each other's prepared packages.
  cacheDir: `node_modules/.vite${process.env.PORT ? `-${process.env.PORT}` : ""}`,
  plugins: [vue(), staticFolder(), licenseNotices()],
  resolve: { alias: { "@": `${root}src`, "#platform": `${root}platform` } },
  // A phone build must not reload the page that somebody works on.
  server: {
    watch: { ignored: ["dist", "android", "ios"].map((made) => normalizePath(`${root}${made}/**`)) },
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
    // Some load the whole app, which takes its time on a busy machine.
    testTimeout: 20_000,
    projects: [
      {
        extends: true,
        test: {
          name: "app",
          include: ["src/**/*.test.ts"],
          setupFiles: ["tools/test-setup.ts"],
          // A document for each; this pool loads the code for it once, not for every file.
          environment: "happy-dom",
          pool: "vmThreads",
          // Its components import their style sheets, which Node cannot load by itself.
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
