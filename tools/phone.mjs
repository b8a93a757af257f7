// Creates the native project, if it does not exist, and copies the newly built app into it: npm run phone -- android
import { execFileSync } from "node:child_process";
import { cpSync, existsSync, readFileSync, writeFileSync } from "node:fs";
import { completeManifest, completePropertyList } from "./phone/projectTexts.mjs";
import { isForLocalPlatform, missingSettings } from "./phone/settings.mjs";
import { prepare, root } from "./setup.mjs";

const edit = (file, change) => writeFileSync(file, change(readFileSync(file, "utf8")));

const complements = {
  android() {
    const main = `${root}android/app/src/main`;
    edit(`${main}/AndroidManifest.xml`, completeManifest);
    cpSync(`${root}static/sound`, `${main}/res/raw`, { recursive: true });
  },
  ios: () =>
    edit(`${root}ios/App/App/Info.plist`, (text) =>
      completePropertyList(text, { isLocal: isForLocalPlatform(process.env) }),
    ),
};

const platform = process.argv[2];
if (!(platform in complements)) {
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
complements[platform]();
run("cap", "sync", platform);
console.log(`The ${platform} project is ready. Open it: npx cap open ${platform}`);
