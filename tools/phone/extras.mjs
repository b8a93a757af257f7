// Completes the generated Android project: the app's own plug-in, the notices' sounds, the apps it may look for.
import { cpSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from "node:fs";

const PACKAGE = "com.qelvano.phone";
const PLUGIN = "PhoneExtrasPlugin";

/** Android tells only of apps that the manifest names. */
const OUTSIDE_APPS = [
  "com.eg.android.AlipayGphone",
  "com.taobao.taobao",
  "com.tencent.mobileqq",
  "com.tencent.mm",
  "com.jingdong.app.mall",
  "com.sina.weibo",
  "com.youku.phone",
  "com.tmall.mmaster2",
  "com.tmall.mmaster",
  "com.autonavi.minimap",
  "com.baidu.BaiduMap",
];

/** Adds what the app needs to a generated file, once. */
export function complete(file, mark, change) {
  const text = readFileSync(file, "utf8");
  if (!text.includes(mark)) writeFileSync(file, change(text));
}

export function addPhoneExtras(root) {
  const main = `${root}android/app/src/main`;
  const home = `${main}/java/${PACKAGE.replaceAll(".", "/")}`;
  mkdirSync(home, { recursive: true });
  cpSync(`${root}tools/phone/${PLUGIN}.java`, `${home}/${PLUGIN}.java`);
  cpSync(`${root}static/sound`, `${main}/res/raw`, { recursive: true });

  const activity = readdirSync(`${main}/java`, { recursive: true }).find((name) =>
    name.endsWith("MainActivity.java"),
  );
  if (!activity) throw new Error("The Android project has no MainActivity.java");
  complete(`${main}/java/${activity}`, PLUGIN, (text) =>
    text.replace(
      /extends BridgeActivity \{\s*\}/,
      `extends BridgeActivity {
    @Override
    public void onCreate(android.os.Bundle savedInstanceState) {
        registerPlugin(${PACKAGE}.${PLUGIN}.class);
        super.onCreate(savedInstanceState);
    }
}`,
    ),
  );

  const queries = OUTSIDE_APPS.map((name) => `        <package android:name="${name}" />\n`).join("");
  complete(`${main}/AndroidManifest.xml`, "<queries>", (text) =>
    text.replace("</manifest>", `    <queries>\n${queries}    </queries>\n</manifest>`),
  );
}
