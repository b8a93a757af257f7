// Generates the native projects and compares them with what the installed plug-ins demand.
import { execFile } from "node:child_process";
import {
  cpSync,
  existsSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  rmSync,
  symlinkSync,
} from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { fileURLToPath } from "node:url";
import { promisify } from "node:util";
import { afterAll, beforeAll, expect, it } from "vitest";
import { completeProject } from "./completeProject.mjs";

const root = fileURLToPath(new URL("../..", import.meta.url));
const read = (path: string) => readFileSync(path, "utf8");

const { dependencies } = JSON.parse(read(join(root, "package.json"))) as {
  dependencies: Record<string, string>;
};
const plugins = Object.keys(dependencies)
  .map((name) => join(root, "node_modules", name))
  .filter((folder) => existsSync(join(folder, "android/build.gradle")));

/** Returns the text of all files below a folder whose names match. */
const textsIn = (folder: string, name: RegExp): string =>
  readdirSync(folder, { recursive: true, encoding: "utf8" })
    .filter((path) => name.test(path) && !/\b(build|Tests?)\b/.test(path))
    .map((path) => read(join(folder, path)))
    .join("\n");

const found = (text: string, pattern: RegExp) => [
  ...new Set([...text.matchAll(pattern)].map(([, part]) => part)),
];
const highest = (text: string, pattern: RegExp) => Math.max(...found(text, pattern).map(Number));

const folders: string[] = [];

/** Generates a project in a folder of its own and returns that folder. */
async function generate(platform: "android" | "ios"): Promise<string> {
  const folder = mkdtempSync(join(tmpdir(), "phone-"));
  folders.push(folder);
  for (const file of ["package.json", "capacitor.config.ts"]) cpSync(join(root, file), join(folder, file));
  symlinkSync(join(root, "node_modules"), join(folder, "node_modules"), "junction");
  const run = (command: string) =>
    promisify(execFile)(
      process.execPath,
      [join(root, "node_modules/@capacitor/cli/bin/capacitor"), command, platform],
      // On a Mac, the command demands CocoaPods, but without a built app it doesn't use it: any program will do.
      { cwd: folder, env: { ...process.env, CAPACITOR_COCOAPODS_PATH: "node" } },
    );
  await run("add");
  mkdirSync(join(folder, "dist/phone"), { recursive: true });
  cpSync(join(root, "index.html"), join(folder, "dist/phone/index.html"));
  await run("copy");
  completeProject[platform](join(folder, platform), { version: "2.10.3", isLocal: false });
  return join(folder, platform);
}

let android = "";
let ios = "";
beforeAll(async () => {
  [android, ios] = await Promise.all([generate("android"), generate("ios")]);
}, 60_000);
afterAll(() => folders.forEach((folder) => rmSync(folder, { recursive: true })));

it("builds for the Android versions that all plug-ins support", () => {
  const demanded = plugins.map((folder) => read(join(folder, "android/build.gradle"))).join("\n");
  const ours = read(join(android, "variables.gradle"));
  const oldest = highest(ours, /minSdkVersion = (\d+)/g);
  expect(oldest).toBeGreaterThanOrEqual(highest(demanded, /minSdkVersion .*: (\d+)/g));
  expect(highest(ours, /compileSdkVersion = (\d+)/g)).toBeGreaterThanOrEqual(
    highest(demanded, /compileSdk .*: (\d+)/g),
  );
});

/** Permissions that plug-ins name for functions that the app doesn't use. */
const UNUSED_PERMISSIONS = [
  // For the engineer's own files. If it were declared, reading any file outside of the app's folders would ask for it.
  "READ_EXTERNAL_STORAGE",
  // For notifications at an exact time.
  "SCHEDULE_EXACT_ALARM",
];

it("declares the Android permissions that the plug-ins use", () => {
  const code = plugins.map((folder) => textsIn(join(folder, "android"), /\.(java|kt)$/)).join("\n");
  const guides = plugins.map((folder) => textsIn(folder, /^README\.md$/)).join("\n");
  const manifests = plugins.map((folder) => textsIn(join(folder, "android"), /AndroidManifest\.xml$/));
  const declared = found(
    [...manifests, read(join(android, "app/src/main/AndroidManifest.xml"))].join("\n"),
    /uses-permission android:name="android\.permission\.(\w+)"/g,
  );
  const named = [
    ...found(code, /Manifest\.permission\.(\w+)/g),
    ...found(guides, /uses-permission android:name="android\.permission\.(\w+)"/g),
  ];
  expect(named).toContain("CAMERA");
  expect(named.filter((name) => ![...declared, ...UNUSED_PERMISSIONS].includes(name))).toEqual([]);
});

it("lets Android's web view and plug-ins find the phone's camera app, for photos and for videos", () => {
  const capacitor = join(root, "node_modules/@capacitor/android/capacitor/src/main/java");
  const folders = [capacitor, ...plugins.map((folder) => join(folder, "android"))];
  const used = found(
    folders.map((folder) => textsIn(folder, /\.(java|kt)$/)).join("\n"),
    /ACTION_(\w+_CAPTURE)\b/g,
  );
  const manifests = plugins
    .map((folder) => textsIn(join(folder, "android"), /AndroidManifest\.xml$/))
    .join("\n");
  expect(used).toContain("VIDEO_CAPTURE");
  expect(used.filter((name) => !manifests.includes(`"android.media.action.${name}"`))).toEqual([]);
});

it("keeps Android's page between the bars and above the keyboard", () => {
  const { plugins: settings } = JSON.parse(read(join(android, "app/src/main/assets/capacitor.config.json")));
  expect(settings.StatusBar.overlaysWebView).toBe(false);
  expect(read(join(android, "app/src/main/AndroidManifest.xml"))).toContain(
    'android:windowSoftInputMode="adjustResize"',
  );
  const themes = read(join(android, "app/src/main/res/values/styles.xml")).split("<style ").slice(1);
  const ofWindow = themes.filter((theme) => theme.startsWith('name="AppTheme.NoActionBar'));
  expect(ofWindow).toHaveLength(2);
  for (const theme of ofWindow) expect(theme).toMatch(/windowOptOutEdgeToEdgeEnforcement.*>true</);
  // From 36 on, Android ignores this setting of the themes. The page must then keep clear of the bars by itself.
  expect(highest(read(join(android, "variables.gradle")), /targetSdkVersion = (\d+)/g)).toBeLessThan(36);
});

it("lets Android's installer read the folders in which updates are stored", () => {
  const shared = read(join(android, "app/src/main/res/xml/file_paths.xml"));
  expect(found(shared, /<([\w-]+-path) /g)).toEqual(expect.arrayContaining(["cache-path", "files-path"]));
});

it("leaves the status bar of iPhones above the page", () => {
  expect(JSON.parse(read(join(ios, "App/App/capacitor.config.json"))).plugins).toEqual({});
});

/** Functions that end the app if the property list lacks a reason. */
const APPLE_REASONS: [RegExp, string][] = [
  [/\brequestAccess\(to: \.event\b/, "NSCalendarsUsageDescription"],
  [/\brequestWriteOnlyAccessToEvents\b/, "NSCalendarsWriteOnlyAccessUsageDescription"],
  [/\brequestFullAccessToEvents\b/, "NSCalendarsFullAccessUsageDescription"],
  [/\brequestAccess\(for: \.audio\b/, "NSMicrophoneUsageDescription"],
];

it("gives iOS the reasons for all permissions that the plug-ins use", () => {
  const code = plugins.map((folder) => textsIn(join(folder, "ios"), /\.swift$/)).join("\n");
  const guides = plugins.map((folder) => textsIn(folder, /^README\.md$/)).join("\n");
  const named = [
    ...found(code + guides, /\b(NS\w+UsageDescription)\b/g),
    ...APPLE_REASONS.filter(([use]) => use.test(code)).map(([, key]) => key),
  ];
  const list = read(join(ios, "App/App/Info.plist"));
  expect(named).toContain("NSCameraUsageDescription");
  expect(named.filter((key) => !list.includes(`<key>${key}</key>`))).toEqual([]);
});

/** Functions for which Apple demands a reason, by the category that the privacy manifest must name. */
const APPLE_CATEGORIES: [RegExp, string][] = [
  [/\b(creationDate|modificationDate|contentModificationDateKey|attributesOfItem)/, "FileTimestamp"],
  [/\bUserDefaults\b/, "UserDefaults"],
  [/\b(systemUptime|mach_absolute_time)\b/, "SystemBootTime"],
  [/\b(volumeAvailableCapacity\w*|systemFreeSize|systemSize)\b/, "DiskSpace"],
  [/\bactiveInputModes\b/, "ActiveKeyboards"],
];

it("names in the privacy manifest what the plug-ins read on iPhones", () => {
  const code = plugins.map((folder) => textsIn(join(folder, "ios"), /\.(swift|m)$/)).join("\n");
  const guides = plugins.map((folder) => textsIn(folder, /^README\.md$/)).join("\n");
  const demanded = [
    ...found(guides, /NSPrivacyAccessedAPICategory(\w+)/g),
    ...APPLE_CATEGORIES.filter(([use]) => use.test(code)).map(([, category]) => category),
  ];
  const manifest = read(join(ios, "App/App/PrivacyInfo.xcprivacy"));
  expect(demanded).toContain("FileTimestamp");
  expect(demanded.filter((name) => !manifest.includes(`NSPrivacyAccessedAPICategory${name}<`))).toEqual([]);
  const resources = read(join(ios, "App/App.xcodeproj/project.pbxproj")).split(
    "Begin PBXResourcesBuildPhase",
  )[1];
  expect(resources).toContain("PrivacyInfo.xcprivacy in Resources");
});

it("builds for the iOS versions that all plug-ins support", () => {
  const pods = plugins.map((folder) => textsIn(folder, /^\w+\.podspec$/)).join("\n");
  const target = highest(
    read(join(ios, "App/App.xcodeproj/project.pbxproj")),
    /IPHONEOS_DEPLOYMENT_TARGET = ([\d.]+)/g,
  );
  expect(target).toBeGreaterThanOrEqual(highest(pods, /deployment_target\s*= '([\d.]+)'/g));
});

it("names the class that receives links on iPhones, without which apps built with Xcode 27 don't start", () => {
  const list = read(join(ios, "App/App/Info.plist"));
  const [, pod, name] = /UISceneDelegateClassName<\/key>\s*<string>(\w+)\.(\w+)</.exec(list) ?? [];
  const plugin = plugins.find((folder) => existsSync(join(folder, `${pod}.podspec`))) ?? "";
  expect(textsIn(join(plugin, "ios"), /\.swift$/)).toContain(
    `public class ${name}: UIResponder, UIWindowSceneDelegate`,
  );
});

it("gives both apps the version of the release, by which the servers offer updates", () => {
  expect(read(join(android, "app/build.gradle"))).toMatch(/versionCode 2010003\s+versionName "2\.10\.3"/);
  expect(read(join(ios, "App/App.xcodeproj/project.pbxproj"))).not.toMatch(
    /MARKETING_VERSION = (?!2\.10\.3;)/,
  );
});

it("starts without Capacitor's own logo", () => {
  expect(read(join(android, "app/src/main/res/values/styles.xml"))).not.toContain("@drawable/splash");
  expect(read(join(ios, "App/App/Base.lproj/LaunchScreen.storyboard"))).not.toContain('image="Splash"');
  const icons = textsIn(join(android, "app/src/main/res"), /ic_launcher\.png$/);
  expect(icons).toContain(read(join(root, "tools/phone/icons/android.png")));
});
