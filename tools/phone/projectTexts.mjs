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

/** Lets the keyboard shrink the page, so that it covers neither the field nor the button of a form. */
const ABOVE_KEYBOARD = `android:launchMode="singleTask"
            android:windowSoftInputMode="adjustResize"`;

/** Completes Android's `AndroidManifest.xml`. The app's permissions are in the plug-ins' manifest. */
export function completeManifest(text) {
  const changes = [
    [NO_BACKUP, /android:allowBackup="\w+"/],
    [UPRIGHT, 'android:name=".MainActivity"'],
    [ABOVE_KEYBOARD, 'android:launchMode="singleTask"'],
    [LAUNCH_LINKS, "        </activity>"],
  ];
  return changes.reduce(
    (changed, [wanted, old]) => (changed.includes(wanted) ? changed : changed.replace(old, wanted)),
    text,
  );
}

/** Completes Android's `variables.gradle`: the barcode scanner needs at least Android 8, which is version 26. */
export const completeVariables = (text) => text.replace(/minSdkVersion = \d+/, "minSdkVersion = 26");

/**
 * Keeps the page between the phone's bars. Android 15 and newer would otherwise put the bars and the keyboard over the page.
 * They only follow this setting while `targetSdkVersion` is 35 or less.
 */
const BETWEEN_BARS = `
        <item name="android:windowOptOutEdgeToEdgeEnforcement" xmlns:tools="http://schemas.android.com/tools" tools:ignore="NewApi">true</item>`;

/** Completes the themes of the app's window in Android's `styles.xml`, and starts with a white screen. */
export const completeStyles = (text) =>
  text
    .replace("@drawable/splash", "@android:color/white")
    .replaceAll(BETWEEN_BARS, "")
    .replace(/<style name="AppTheme\.NoActionBar.*?>/g, `$&${BETWEEN_BARS}`);

/** Lets the phone's installer read updates, which are stored in the app's own folder. */
export const completeSharedFolders = (text) =>
  text.includes("<files-path")
    ? text
    : text.replace("</paths>", `    <files-path name="updates" path="." />\n</paths>`);

/** Sets the background of Android's icon. */
export const completeIconColour = (text) => text.replace(/#\w{6}/, "#4944FE");

/** Removes Capacitor's logo from the first screen of iPhones. The white screen that is left then shows the app's logo. */
export const completeLaunchScreen = (text) =>
  text
    .replace(' image="Splash"', "")
    .replace(
      '<color key="backgroundColor" systemColor="systemBackgroundColor"/>',
      '<color key="backgroundColor" white="1" alpha="1" colorSpace="custom" customColorSpace="genericGamma22GrayColorSpace"/>',
    );

/** Returns the number by which Android and the App Store order releases: 1002003 for "1.2.3". */
const releaseNumber = (version) =>
  version.split(".").reduce((sum, part, index) => sum + parseInt(part) * 1000 ** (2 - index), 0);

/** Sets the app's version in Android's `app/build.gradle`. */
export const setAndroidVersion = (text, version) =>
  text
    .replace(/versionCode \d+/, `versionCode ${releaseNumber(version)}`)
    .replace(/versionName ".*?"/, `versionName "${version}"`);

export const PRIVACY_MANIFEST = "PrivacyInfo.xcprivacy";

/** Completes the Xcode project: sets the app's version and adds the privacy manifest to the app's files. */
export function completeXcodeProject(text, version) {
  const versioned = text
    .replace(/CURRENT_PROJECT_VERSION = .*?;/g, `CURRENT_PROJECT_VERSION = ${releaseNumber(version)};`)
    .replace(/MARKETING_VERSION = .*?;/g, `MARKETING_VERSION = ${version};`);
  if (versioned.includes(PRIVACY_MANIFEST)) return versioned;
  // List the file wherever the project lists Capacitor's settings, with ids of its own.
  return versioned.replace(/^.*capacitor\.config\.json.*\n/gm, (line) => {
    const added = line
      .replaceAll("capacitor.config.json", PRIVACY_MANIFEST)
      .replace("text.json", "text.xml")
      .replace(/\b50379B2/g, "50379B3");
    return line + added;
  });
}

const IOS_REASONS = {
  NSCameraUsageDescription: "用于拍摄订单照片、视频和扫码",
  NSMicrophoneUsageDescription: "用于拍摄带声音的订单视频",
  NSPhotoLibraryUsageDescription: "用于选择要上传的照片和视频",
  NSPhotoLibraryAddUsageDescription: "用于保存图片到相册",
  NSLocationWhenInUseUsageDescription: "用于上门打卡和查找附近订单",
  // Apple demands this text because the position plug-in could ask for the position in the background. It never does.
  NSLocationAlwaysAndWhenInUseUsageDescription: "用于上门打卡和查找附近订单",
  // Up to iOS 16, and from iOS 17 on.
  NSCalendarsUsageDescription: "用于添加上门预约提醒",
  NSCalendarsWriteOnlyAccessUsageDescription: "用于添加上门预约提醒",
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

/** Shows what iOS adds to the app, such as its photo picker and the buttons above the keyboard, in Chinese. */
const speakChinese = (text) =>
  text.replace(/(<key>CFBundleDevelopmentRegion<\/key>\s*)<string>.*?<\/string>/, "$1<string>zh_CN</string>");

/** Lets the app use http addresses in the local network, which iOS refuses by default. */
const LOCAL_NETWORK = `\t<key>NSAppTransportSecurity</key>
\t<dict><key>NSAllowsLocalNetworking</key><true/></dict>
`;

/** Completes the `Info.plist` of iOS. `isLocal`: the app is built for a local platform. */
export function completePropertyList(given, { isLocal = false } = {}) {
  const text = withSettings(speakChinese(keepUpright(given))).replace(LOCAL_NETWORK, "");
  return isLocal ? text.replace(LIST_END, `${LOCAL_NETWORK}$&`) : text;
}

/** Names the class that receives links. Apps that are built with Xcode 27 don't start without this setting. */
const SCENES = `<dict>
\t\t<key>UIApplicationSupportsMultipleScenes</key>
\t\t<false/>
\t\t<key>UISceneConfigurations</key>
\t\t<dict>
\t\t\t<key>UIWindowSceneSessionRoleApplication</key>
\t\t\t<array>
\t\t\t\t<dict>
\t\t\t\t\t<key>UISceneConfigurationName</key>
\t\t\t\t\t<string>Main</string>
\t\t\t\t\t<key>UISceneDelegateClassName</key>
\t\t\t\t\t<string>PhonePlugins.SceneDelegate</string>
\t\t\t\t\t<key>UISceneStoryboardFile</key>
\t\t\t\t\t<string>Main</string>
\t\t\t\t</dict>
\t\t\t</array>
\t\t</dict>
\t</dict>`;

const LIST_END = /<\/dict>\s*<\/plist>\s*$/;

function withSettings(text) {
  const settings = {
    CFBundleURLTypes: `<array><dict><key>CFBundleURLSchemes</key>${list([SCHEME])}</dict></array>`,
    LSApplicationQueriesSchemes: list(IOS_APPS),
    UIApplicationSceneManifest: SCENES,
  };
  for (const [key, reason] of Object.entries(IOS_REASONS)) settings[key] = `<string>${reason}</string>`;
  const missing = Object.entries(settings).filter(([key]) => !text.includes(`<key>${key}</key>`));
  const added = missing.map(([key, value]) => `\t<key>${key}</key>\n\t${value}\n`).join("");
  return text.replace(LIST_END, `${added}</dict>\n</plist>\n`);
}
