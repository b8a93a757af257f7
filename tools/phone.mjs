// Makes the native project from the configuration and puts the built app into it: npm run phone -- android
import { execFileSync } from "node:child_process";
import { existsSync } from "node:fs";
import { addPhoneExtras, complete } from "./phone/extras.mjs";
import { prepare, root } from "./setup.mjs";

const SCHEME = "qlvn";

const ANDROID_RIGHTS = [
  "CAMERA",
  "ACCESS_COARSE_LOCATION",
  "ACCESS_FINE_LOCATION",
  "WRITE_CALENDAR",
  "READ_CALENDAR",
  "POST_NOTIFICATIONS",
  "REQUEST_INSTALL_PACKAGES",
  "RECORD_AUDIO",
];

const IOS_REASONS = {
  NSCameraUsageDescription: "用于拍摄订单照片、视频和扫码",
  NSMicrophoneUsageDescription: "用于拍摄带声音的订单视频",
  NSPhotoLibraryUsageDescription: "用于选择要上传的照片和视频",
  NSPhotoLibraryAddUsageDescription: "用于保存图片到相册",
  NSLocationWhenInUseUsageDescription: "用于上门打卡和查找附近订单",
  NSCalendarsUsageDescription: "用于添加上门预约提醒",
};

/** iOS tells only of apps whose addresses are named here. */
const IOS_APPS = [
  "alipays",
  "taobao",
  "mqq",
  "weixin",
  "openapp.jdmobile",
  "sinaweibo",
  "youku",
  "iosamap",
  "baidumap",
];

function completeAndroid() {
  const rights = ANDROID_RIGHTS.map(
    (right) => `    <uses-permission android:name="android.permission.${right}" />\n`,
  );
  const links = `            <intent-filter>
                <action android:name="android.intent.action.VIEW" />
                <category android:name="android.intent.category.DEFAULT" />
                <category android:name="android.intent.category.BROWSABLE" />
                <data android:scheme="${SCHEME}" />
            </intent-filter>
        </activity>`;
  complete(`${root}android/app/src/main/AndroidManifest.xml`, `android:scheme="${SCHEME}"`, (text) =>
    text.replace("        </activity>", links).replace("</manifest>", `${rights.join("")}</manifest>`),
  );
  addPhoneExtras(root);
}

function completeIos() {
  const reasons = Object.entries(IOS_REASONS).map(
    ([key, reason]) => `\t<key>${key}</key>\n\t<string>${reason}</string>\n`,
  );
  const texts = (list) => `<array>${list.map((text) => `<string>${text}</string>`).join("")}</array>`;
  const links = `\t<key>CFBundleURLTypes</key>
\t<array><dict><key>CFBundleURLSchemes</key>${texts([SCHEME])}</dict></array>
\t<key>LSApplicationQueriesSchemes</key>
\t${texts(IOS_APPS)}
`;
  complete(`${root}ios/App/App/Info.plist`, "CFBundleURLTypes", (text) =>
    text.replace(/<\/dict>\s*<\/plist>\s*$/, `${links}${reasons.join("")}</dict>\n</plist>\n`),
  );
}

const complements = { android: completeAndroid, ios: completeIos };
const platform = process.argv[2];
if (!(platform in complements)) {
  console.error("Name the phone: npm run phone -- android, or npm run phone -- ios");
  process.exit(1);
}
if (!process.env.APP_API_HOST) {
  console.error(
    "Name the platform that the phone talks to: APP_API_HOST=https://... (and APP_WEB_HOST for its web pages)",
  );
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
console.log(`The ${platform} project is ready: npx cap open ${platform}`);
