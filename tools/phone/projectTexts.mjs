// Adds the app's settings to files of the generated native projects. Running the functions again changes nothing.

const SCHEME = "qlvn";

const LAUNCH_LINKS = `            <intent-filter>
                <action android:name="android.intent.action.VIEW" />
                <category android:name="android.intent.category.DEFAULT" />
                <category android:name="android.intent.category.BROWSABLE" />
                <data android:scheme="${SCHEME}" />
            </intent-filter>
        </activity>`;

/** Excludes the app from backups and from copies to a new phone, because they would contain the session. */
const NO_BACKUP = `android:allowBackup="false"
        android:dataExtractionRules="@xml/no_extraction"`;

/** Keeps the app upright: in landscape, the keyboard leaves no room for the field that is filled in. */
const UPRIGHT = `android:name=".MainActivity"
            android:screenOrientation="portrait"`;

/** Completes Android's `AndroidManifest.xml`. The app's permissions are in the plug-ins' manifest. */
export function completeManifest(text) {
  const changes = [
    [NO_BACKUP, /android:allowBackup="\w+"/],
    [UPRIGHT, 'android:name=".MainActivity"'],
    [LAUNCH_LINKS, "        </activity>"],
  ];
  return changes.reduce(
    (changed, [wanted, old]) => (changed.includes(wanted) ? changed : changed.replace(old, wanted)),
    text,
  );
}

const IOS_REASONS = {
  NSCameraUsageDescription: "用于拍摄订单照片、视频和扫码",
  NSMicrophoneUsageDescription: "用于拍摄带声音的订单视频",
  NSPhotoLibraryUsageDescription: "用于选择要上传的照片和视频",
  NSPhotoLibraryAddUsageDescription: "用于保存图片到相册",
  NSLocationWhenInUseUsageDescription: "用于上门打卡和查找附近订单",
  NSCalendarsUsageDescription: "用于添加上门预约提醒",
};

/** Schemes of other apps. iOS only reports whether an app is installed if its scheme is listed here. */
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

/** Keeps the app upright on iPhones. Apple demands that apps for iPads can be turned. */
const keepUpright = (text) =>
  text.replace(
    /(<key>UISupportedInterfaceOrientations<\/key>\s*)<array>.*?<\/array>/s,
    `$1${list(["UIInterfaceOrientationPortrait"])}`,
  );

/** Lets the app use http addresses in the local network, which iOS refuses by default. */
const LOCAL_NETWORK = `\t<key>NSAppTransportSecurity</key>
\t<dict><key>NSAllowsLocalNetworking</key><true/></dict>
`;

/** Completes the `Info.plist` of iOS. `isLocal`: the app is built for a local platform. */
export function completePropertyList(given, { isLocal = false } = {}) {
  const text = withSettings(keepUpright(given)).replace(LOCAL_NETWORK, "");
  return isLocal ? text.replace(LIST_END, `${LOCAL_NETWORK}$&`) : text;
}

const LIST_END = /<\/dict>\s*<\/plist>\s*$/;

function withSettings(text) {
  if (text.includes("CFBundleURLTypes")) return text;
  const reasons = Object.entries(IOS_REASONS).map(
    ([key, reason]) => `\t<key>${key}</key>\n\t<string>${reason}</string>\n`,
  );
  const links = `\t<key>CFBundleURLTypes</key>
\t<array><dict><key>CFBundleURLSchemes</key>${list([SCHEME])}</dict></array>
\t<key>LSApplicationQueriesSchemes</key>
\t${list(IOS_APPS)}
`;
  return text.replace(LIST_END, `${links}${reasons.join("")}</dict>\n</plist>\n`);
}
