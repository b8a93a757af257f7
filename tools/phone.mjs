// Creates the native project, if it does not exist, and copies the newly built app into it: npm run phone -- android
import { execFileSync } from "node:child_process";
import { existsSync, readFileSync } from "node:fs";
import { completeProject } from "./phone/completeProject.mjs";
import { isForLocalPlatform, missingSettings } from "./phone/settings.mjs";
import { prepare, root } from "./setup.mjs";

const platform = process.argv[2];
if (!(platform in completeProject)) {
  console.error("The platform is missing. Run: npm run phone -- android, or npm run phone -- ios");
  process.exit(1);
}
const missing = missingSettings(process.env);
if (missing.length > 0) {
  console.error(
    `Settings are missing. Set these environment variables; README.md explains them under "Phone build":`,
  );
  console.error(missing.join("\n"));
  process.exit(1);
}

const version = process.env.APP_VERSION ?? JSON.parse(readFileSync(`${root}package.json`, "utf8")).version;

prepare();
const run = (...args) =>
  execFileSync("npx", ["--no-install", ...args], {
    cwd: root,
    stdio: "inherit",
    shell: process.platform === "win32",
    env: { ...process.env, APP_TARGET: "phone" },
  });

run("vite", "build");
if (!existsSync(`${root}${platform}`)) run("cap", "add", platform);
completeProject[platform](root + platform, { version, isLocal: isForLocalPlatform(process.env) });
run("cap", "sync", platform);
console.log(`The ${platform} project is ready. Open it: npx cap open ${platform}`);
