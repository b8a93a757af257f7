import { App } from "@capacitor/app";
import { AppLauncher } from "@capacitor/app-launcher";
import { CapacitorBarcodeScanner } from "@capacitor/barcode-scanner";
import { Camera } from "@capacitor/camera";
import { Clipboard } from "@capacitor/clipboard";
import { Capacitor } from "@capacitor/core";
import { Device } from "@capacitor/device";
import { Directory, Encoding, Filesystem } from "@capacitor/filesystem";
import { Geolocation } from "@capacitor/geolocation";
import { LocalNotifications } from "@capacitor/local-notifications";
import { Network, type ConnectionStatus } from "@capacitor/network";
import { Share } from "@capacitor/share";
import { StatusBar, Style } from "@capacitor/status-bar";
import { notAvailable } from "../failure";
import { forgetAll } from "../forgetAll";
import { useDownloader } from "../http";
import { closeTopLayer } from "../layers";
import { mayLeave } from "../pages/stack";
import { launchLinks } from "./launchLinks";
import { extras, through, toFailure, vendors } from "./native";
import { chooseImage, keepRestoredPicture } from "./nativeCamera";
import { cacheSize, copyToAlbum, emptyFolder, nativeDownload, nativeFiles, nativeUri } from "./nativeFiles";
import { mayOpen, phoneAddress } from "./openAddress";
import { currentPosition, EXACT_WITHIN, ROUGH_WITHIN, toServerPosition, withAddress } from "./position";
import { noteSystemInfo } from "./systemInfo";
import type { NetworkState, Phone } from "./types";
import { closeLeftViews, forgetWebPages, showWebPageView } from "./webPageView";

const android = Capacitor.getPlatform() === "android";
const ALL_CODES = 17;

async function launch(call: string, url: string) {
  const { completed } = await through(call, AppLauncher.openUrl({ url }));
  if (!completed) throw notAvailable(call);
}

const networkState = ({ connected, connectionType }: ConnectionStatus): NetworkState => ({
  networkType: connectionType === "cellular" ? "4g" : connectionType,
  isConnected: connected,
});

/** The plug-in's code for a position that did not come in time. */
const TOO_LATE = "OS-PLUG-GLOC-0010";

const current: Phone["location"]["current"] = async (options = {}) => {
  try {
    const { coords } = await Geolocation.getCurrentPosition({
      enableHighAccuracy: options.highAccuracy,
      timeout: options.timeout ?? (options.highAccuracy ? EXACT_WITHIN : ROUGH_WITHIN),
    });
    // The phone's own address service goes by the phone's own measure.
    return await withAddress(await toServerPosition(coords), () =>
      extras.addressOf({ longitude: coords.longitude, latitude: coords.latitude }),
    );
  } catch (cause) {
    const failure = toFailure("getLocation", cause);
    if (/Permission/.test(failure.errMsg)) throw failure;
    // Many phones here come without the service that the plug-in asks; the web view finds another.
    return currentPosition(failure.errorCode === TOO_LATE ? { ...options, highAccuracy: false } : options);
  }
};

type PermissionPlugin = [check: () => Promise<object>, request: () => Promise<object>, field: string];
const permissionPlugins: Record<string, PermissionPlugin> = {
  CAMERA: [
    () => Camera.checkPermissions(),
    () => Camera.requestPermissions({ permissions: ["camera"] }),
    "camera",
  ],
  ACCESS_FINE_LOCATION: [
    () => Geolocation.checkPermissions(),
    () => Geolocation.requestPermissions(),
    "location",
  ],
  POST_NOTIFICATIONS: [
    () => LocalNotifications.checkPermissions(),
    () => LocalNotifications.requestPermissions(),
    "display",
  ],
  WRITE_CALENDAR: [() => extras.checkPermissions(), () => extras.requestPermissions(), "calendar"],
};

/** The album picker and the dialler ask for themselves what they need. */
async function permission(id: string, how: 0 | 1) {
  if (!Object.hasOwn(permissionPlugins, id)) return "granted";
  const plugin = permissionPlugins[id];
  // A phone without the plug-in cannot give the right either.
  const states: Record<string, string> = {
    ...(await plugin[how]().catch(() => ({ [plugin[2]]: "denied" }))),
  };
  const state = states[plugin[2]];
  return state === "granted" || state === "denied" ? state : "prompt";
}

type Abilities = {
  [Name in keyof Phone]?: Phone[Name] extends (...given: never[]) => unknown
    ? Phone[Name]
    : Partial<Phone[Name]>;
};

/** What the phone does better than its web view; the rest of the interface stays the browser's. */
const abilities: Abilities = {
  system: {
    setStatusBarText: (colour) => StatusBar.setStyle({ style: colour === "dark" ? Style.Light : Style.Dark }),
  },
  network: {
    type: async () => networkState(await Network.getStatus()),
    onChange(listener) {
      const handle = Network.addListener("networkStatusChange", (status) => listener(networkState(status)));
      return () => void handle.then((each) => each.remove());
    },
  },
  media: {
    chooseImage,
    async saveToAlbum(path) {
      if (android) await through("saveImageToPhotosAlbum", copyToAlbum(path));
      // The share sheet is the way into the album that needs no plug-in of its own.
      else await through("saveImageToPhotosAlbum", Share.share({ files: [await nativeUri(path)] }));
    },
  },
  files: nativeFiles,
  location: { current },
  clipboard: {
    write: (text) => through("setClipboardData", Clipboard.write({ string: text })),
    read: async () => (await through("getClipboardData", Clipboard.read())).value,
  },
  apps: {
    async installed(app) {
      const url = android ? app.android : app.ios;
      return Boolean(url) && (await AppLauncher.canOpenUrl({ url: url ?? "" })).value;
    },
    async open(app) {
      const address = app.url ?? (android ? app.android : app.ios);
      if (!address) throw notAvailable("openApp");
      // A package name is no address; everything else has to be one that may be opened.
      if (address !== app.android) mayOpen(address);
      await launch("openApp", address);
    },
    async openUrl(url) {
      mayOpen(url);
      await launch("openUrl", url);
    },
    async market(androidPackage) {
      if (!android) throw notAvailable("openMarket");
      await launch("openMarket", `market://details?id=${androidPackage ?? (await App.getInfo()).id}`);
    },
  },
  runtime: {
    async version() {
      const { version, name } = await App.getInfo();
      return { version, name };
    },
    async install(path, type) {
      // The phone's installer checks who made an apk; nobody here checks a package of the app's inner parts.
      if (type !== "apk") throw notAvailable("install");
      await through(
        "install",
        nativeUri(path).then((uri) => extras.installPackage({ path: uri })),
      );
    },
    quit: () => App.exitApp(),
    cacheSize: () => cacheSize(),
    clearCache: () => emptyFolder(Directory.Cache),
    async clearData() {
      const parts = [
        forgetAll(),
        forgetWebPages(),
        emptyFolder(Directory.Cache),
        emptyFolder(Directory.Data),
      ];
      // A file that cannot be deleted must not keep the rest.
      for (const result of await Promise.allSettled(parts)) {
        if (result.status === "rejected") reportError(result.reason);
      }
      location.reload();
    },
  },
  push: {
    register: async (listener) => void (await through("registerPush", vendors.push.register({}, listener))),
    registerVendor: async (listener) =>
      void (await through("registerThirdPush", vendors.push.registerVendor({}, listener))),
    deviceId: async () => (await through("getDeviceId", vendors.push.getDeviceId())).deviceId,
    addAlias: (alias) => through("addAlias", vendors.push.addAlias({ alias })),
    removeAlias: (alias) => through("removeAlias", vendors.push.removeAlias({ alias })),
    setLogLevel: (level) => through("setLogLevel", vendors.push.setLogLevel({ level })),
    onLog(listener, channel = "own") {
      let listening = true;
      vendors.push.log({ channel }, ({ line }) => listening && listener(line)).catch(() => {});
      return () => void (listening = false);
    },
    createChannel: ({ id, name, importance, vibration, sound }) =>
      through("createChannel", LocalNotifications.createChannel({ id, name, importance, vibration, sound })),
    notificationsAllowed: async () => (await LocalNotifications.areEnabled()).value,
    openNotificationSettings: () =>
      android
        ? through("openNotificationSettings", extras.openNotificationSettings())
        : launch("openNotificationSettings", "app-settings:"),
  },
  calendar: { addEvent: (event) => through("addEvent", extras.addCalendarEvent(event)) },
  permissions: {
    state: (id) => permission(id, 0),
    request: async (id) => (await permission(id, 1)) === "granted",
  },
  webKernel: {
    usable: async () => (await through("webKernel", vendors.webKernel.canLoad())).code !== -1,
    load: (version, url, onProgress) =>
      new Promise((resolve, reject) => {
        vendors.webKernel
          .load({ version, url }, ({ percent, done }) => (done ? resolve() : onProgress?.(percent ?? 0)))
          .catch((cause) => reject(toFailure("loadWebKernel", cause)));
      }),
  },
  device: {
    async readSystemText(path) {
      const read = Filesystem.readFile({ path: `file://${path}`, encoding: Encoding.UTF8 });
      return String((await through("readSystemText", read)).data);
    },
    macAddress: async () => (await through("macAddress", extras.macAddress())).value,
    oaid: async () => (await through("oaid", vendors.identity.oaid())).value,
  },
  async scan() {
    const scan = CapacitorBarcodeScanner.scanBarcode({ hint: ALL_CODES, scanInstructions: "将条码放入框内" });
    return { result: (await through("scanCode", scan)).ScanResult };
  },
  vendorScan: (options) => through("vendorScan", vendors.scanner.scan(options)),
  call: async (number) => launch("makePhoneCall", phoneAddress("tel", number)),
  sms: async (number, text = "") =>
    launch("sendSms", `${phoneAddress("sms", number)}?body=${encodeURIComponent(text)}`),
  async share({ title, text, url, imageUrl }) {
    const files = !url && imageUrl ? [await nativeUri(imageUrl)] : undefined;
    await through("share", Share.share({ title, text, url, files }));
  },
  shareInWeChat: (place, card) => through("share", vendors.wechat.share({ place, card })),
  showWebPage: showWebPageView,
  launchMiniProgram: (target) => through("launchMiniProgram", vendors.wechat.launchMiniProgram(target)),
  pay: (order) => through("requestPayment", vendors.payments.pay(order)),
  wechatSignIn: () => through("login", vendors.wechat.signIn()),
  doorSignIn: (prepared) => through("doorSignIn", vendors.doorSignIn.signIn({ prepared })),
};

/** Takes over from the browser's version, ability by ability. */
export async function takeOver(phone: Phone) {
  for (const [name, ability] of Object.entries(abilities)) {
    if (typeof ability === "function") Object.assign(phone, { [name]: ability });
    else Object.assign(phone[name as keyof Phone], ability);
  }
  useDownloader(nativeDownload);
  void closeLeftViews().catch(reportError);
  await App.addListener("appRestoredResult", (result) => keepRestoredPicture(result).catch(reportError));
  await App.addListener("appUrlOpen", ({ url }) => launchLinks.arrive(url));
  await App.addListener("backButton", ({ canGoBack }) => {
    if (closeTopLayer()) return;
    if (canGoBack) history.back();
    else if (mayLeave()) void App.minimizeApp();
  });
  const [app, device, { identifier }, start] = await Promise.all([
    App.getInfo(),
    Device.getInfo(),
    Device.getId(),
    App.getLaunchUrl(),
  ]);
  noteSystemInfo({
    platform: android ? "android" : "ios",
    brand: device.manufacturer.toLowerCase(),
    model: device.model,
    system: `${android ? "Android" : "iOS"} ${device.osVersion}`,
    osName: android ? "Android" : "iOS",
    osVersion: device.osVersion,
    deviceId: identifier,
    appVersion: app.version,
    browserVersion: device.webViewVersion,
  });
  if (start?.url) launchLinks.arrive(start.url);
}
