// What the generated native projects need beside the plug-ins. Each function takes a file's text and may run again.

const SCHEME = "qlvn";

const LAUNCH_LINKS = `            <intent-filter>
                <action android:name="android.intent.action.VIEW" />
                <category android:name="android.intent.category.DEFAULT" />
                <category android:name="android.intent.category.BROWSABLE" />
                <data android:scheme="${SCHEME}" />
            </intent-filter>
        </activity>`;

/** A backup, or a copy for a new phone, would carry the session to whoever can read it. */
const NO_BACKUP = `android:allowBackup="false"
        android:dataExtractionRules="@xml/no_extraction"`;

/** Android's `AndroidManifest.xml`; the app's rights stand in that of the plug-ins. */
export function completeManifest(text) {
  const kept = text.includes(NO_BACKUP) ? text : text.replace(/android:allowBackup="\w+"/, NO_BACKUP);
  return kept.includes(`android:scheme="${SCHEME}"`)
    ? kept
    : kept.replace("        </activity>", LAUNCH_LINKS);
}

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

const list = (texts) => `<array>${texts.map((text) => `<string>${text}</string>`).join("")}</array>`;

/** iOS's `Info.plist`. */
export function completePropertyList(text) {
  if (text.includes("CFBundleURLTypes")) return text;
  const reasons = Object.entries(IOS_REASONS).map(
    ([key, reason]) => `\t<key>${key}</key>\n\t<string>${reason}</string>\n`,
  );
  const links = `\t<key>CFBundleURLTypes</key>
\t<array><dict><key>CFBundleURLSchemes</key>${list([SCHEME])}</dict></array>
\t<key>LSApplicationQueriesSchemes</key>
\t${list(IOS_APPS)}
`;
  return text.replace(/<\/dict>\s*<\/plist>\s*$/, `${links}${reasons.join("")}</dict>\n</plist>\n`);
}
