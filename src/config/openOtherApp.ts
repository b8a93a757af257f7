import { toast } from "@/common/utils";
import { phone } from "@/kit";
import { frontendSetPoint } from "@/utils/frontendSetPoint";

interface OutsideAppEntry {
  readonly name: string;
  /** Name of the Android package, by which Android finds and starts the app. */
  readonly pname?: string;
  /** The address by which iOS finds and opens the app. */
  readonly scheme: string;
  readonly downloadUrl?: string;
}

export const isIphone = () => phone.system.info().osName === "iOS";

const settings = import.meta.env;
const installerHost = settings.APP_INSTALLER_HOST || "https://localhost";
const installerPage = `${installerHost}/wow/fuwu/act/open-mmaster?wh_biz=tm`;

/**
 * The apps that this app can open, by the name that callers use. Phones only find those that `tools/phone` lists in the
 * native projects.
 */
export const schemeHandler: readonly OutsideAppEntry[] = [
  { name: "App Store", scheme: "itms-apps://" },
  { name: "支付宝", pname: "com.eg.android.AlipayGphone", scheme: "alipays://" },
  { name: "淘宝", pname: "com.taobao.taobao", scheme: "taobao://" },
  { name: "QQ", pname: "com.tencent.mobileqq", scheme: "mqq://" },
  { name: "微信", pname: "com.tencent.mm", scheme: "weixin://" },
  { name: "京东", pname: "com.jingdong.app.mall", scheme: "openApp.jdMobile://" },
  { name: "新浪微博", pname: "com.sina.weibo", scheme: "sinaweibo://" },
  { name: "优酷", pname: "com.youku.phone", scheme: "youku://" },
  {
    name: "ziv(新版)",
    pname: "com.tmall.mmaster2",
    scheme: installerPage,
    downloadUrl: settings.APP_INSTALLER_NEW_DOWNLOAD,
  },
  {
    name: "ziv",
    pname: "com.tmall.mmaster",
    scheme: installerPage,
    downloadUrl: settings.APP_INSTALLER_DOWNLOAD,
  },
  {
    name: "高德地图",
    pname: "com.autonavi.minimap",
    get scheme() {
      return isIphone() ? "iosamap://" : "androidamap://";
    },
    downloadUrl: settings.APP_AMAP_DOWNLOAD || "https://mobile.amap.com",
  },
  {
    name: "百度地图",
    pname: "com.baidu.BaiduMap",
    scheme: "baidumap://",
    downloadUrl: settings.APP_BAIDU_MAP_DOWNLOAD || "https://map.baidu.com/zt/client/index",
  },
  { name: "Qelvano", pname: "com.qlvn.vendor", scheme: "qlvn://", downloadUrl: "" },
];

/**
 * Opens the link `schemeUrl` in another app, or just starts that app. If it is not installed, opens its download page.
 * `name` is the app's name in `schemeList`, or in `schemeHandler` if no list is given.
 */
export async function openApp(
  name: string,
  schemeUrl: string | null = null,
  schemeList: readonly OutsideAppEntry[] | null = null,
): Promise<void> {
  const entry = (schemeList ?? schemeHandler).find((candidate) => candidate.name === name);
  if (!entry) return toast(`schemeHandler中未配置${name}`);
  frontendSetPoint({
    type: "openThirdApp",
    remark: "用户尝试打开第三方应用",
    pointData: { name, schemeUrl },
  });
  const app = { android: entry.pname, ios: entry.scheme };
  if (await phone.apps.installed(app)) return openInstalled(entry, schemeUrl);
  toast(`${name}--应用未安装`);
  frontendSetPoint({ type: "appNotInstalled", remark: "用户应用未安装", pointData: { name, schemeUrl } });
  if (entry.downloadUrl) await phone.apps.openUrl(entry.downloadUrl).catch(console.warn);
}

async function openInstalled(entry: OutsideAppEntry, schemeUrl: string | null): Promise<void> {
  const { name, pname, scheme } = entry;
  try {
    await phone.apps.open({ android: pname, ios: scheme, url: schemeUrl || undefined });
  } catch (failure) {
    console.warn("Opening an app failed:", name, failure);
    // Do not report this failure: some Android apps cannot be started without a link.
    if (!schemeUrl && phone.system.info().platform === "android") return;
    const pointData = { name, schemeUrl, msg: JSON.stringify(failure) };
    frontendSetPoint({ type: "openThirdAppFail", remark: "用户打开第三方应用失败", pointData });
  }
}
