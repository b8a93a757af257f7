import { expect, it } from "vitest";
import { completeManifest, completePropertyList } from "./projectTexts.mjs";

const manifest = `<manifest>
    <application android:allowBackup="true">
        <activity android:name=".MainActivity">
        </activity>
    </application>
</manifest>
`;
const list = `<plist version="1.0">
<dict>
	<key>CFBundleName</key>
	<key>UISupportedInterfaceOrientations</key>
	<array>
		<string>UIInterfaceOrientationPortrait</string>
		<string>UIInterfaceOrientationLandscapeLeft</string>
	</array>
</dict>
</plist>
`;

it.each([
  [
    "AndroidManifest.xml",
    completeManifest,
    manifest,
    [
      'android:allowBackup="false"',
      "android:dataExtractionRules",
      'android:scheme="qlvn"',
      'android:screenOrientation="portrait"',
    ],
  ],
  ["Info.plist", completePropertyList, list, ["<string>qlvn</string>", "NSCameraUsageDescription"]],
])("adds the app's settings to %s, and only once", (_, complete, made, needed) => {
  const once = complete(made);
  for (const text of needed) expect(once).toContain(text);
  expect(once).not.toContain("Landscape");
  expect(complete(once)).toBe(once);
});

it("lets the iOS app use http addresses only while it is built for a local platform", () => {
  const released = completePropertyList(list);
  const local = completePropertyList(released, { isLocal: true });
  expect(local).toContain("<key>NSAllowsLocalNetworking</key><true/>");
  expect(completePropertyList(local, { isLocal: true })).toBe(local);
  expect(completePropertyList(local)).toBe(released);
});
