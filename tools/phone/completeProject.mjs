// Completes the native projects that Capacitor generates. Running the functions again changes nothing.
import { cpSync, readdirSync, readFileSync, writeFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import {
  completeIconColour,
  completeLaunchScreen,
  completeManifest,
  completePropertyList,
  completeSharedFolders,
  completeStyles,
  completeVariables,
  completeXcodeProject,
  PRIVACY_MANIFEST,
  setAndroidVersion,
} from "./projectTexts.mjs";

const own = (path) => fileURLToPath(new URL(path, import.meta.url));
const edit = (file, change) => writeFileSync(file, change(readFileSync(file, "utf8")));

/** Functions that complete the project in `folder`, by platform. `isLocal`: the app is built for a local platform. */
export const completeProject = {
  android(folder, { version }) {
    const main = `${folder}/app/src/main`;
    edit(`${folder}/variables.gradle`, completeVariables);
    edit(`${folder}/app/build.gradle`, (text) => setAndroidVersion(text, version));
    edit(`${main}/AndroidManifest.xml`, completeManifest);
    edit(`${main}/res/xml/file_paths.xml`, completeSharedFolders);
    edit(`${main}/res/values/styles.xml`, completeStyles);
    edit(`${main}/res/values/ic_launcher_background.xml`, completeIconColour);
    // Android scales icons, so all screens can have the same one.
    for (const folder of readdirSync(`${main}/res`).filter((name) => /^mipmap-\w+dpi$/.test(name))) {
      cpSync(own("icons/android.png"), `${main}/res/${folder}/ic_launcher.png`);
      cpSync(own("icons/android.png"), `${main}/res/${folder}/ic_launcher_round.png`);
      cpSync(own("icons/android_foreground.png"), `${main}/res/${folder}/ic_launcher_foreground.png`);
    }
    cpSync(own("../../static/sound"), `${main}/res/raw`, { recursive: true });
  },
  ios(folder, { version, isLocal }) {
    const project = `${folder}/App`;
    edit(`${project}/App.xcodeproj/project.pbxproj`, (text) => completeXcodeProject(text, version));
    edit(`${project}/App/Info.plist`, (text) => completePropertyList(text, { isLocal }));
    edit(`${project}/App/Base.lproj/LaunchScreen.storyboard`, completeLaunchScreen);
    cpSync(own("icons/ios.png"), `${project}/App/Assets.xcassets/AppIcon.appiconset/AppIcon-512@2x.png`);
    cpSync(own(PRIVACY_MANIFEST), `${project}/App/${PRIVACY_MANIFEST}`);
  },
};
