// The phone's functions in the phone app, by plug-ins.

import { App } from "@capacitor/app";
import { AppLauncher } from "@capacitor/app-launcher";
import { CapacitorBarcodeScanner } from "@capacitor/barcode-scanner";
import { Camera } from "@capacitor/camera";
import { Clipboard } from "@capacitor/clipboard";
import { Capacitor } from "@capacitor/core";
import { Device } from "@capacitor/device";
import { Directory } from "@capacitor/filesystem";
import { Geolocation } from "@capacitor/geolocation";
import { LocalNotifications } from "@capacitor/local-notifications";
import { Network, type ConnectionStatus } from "@capacitor/network";
import { Share } from "@capacitor/share";
import { StatusBar, Style } from "@capacitor/status-bar";
import { notAvailable, refused } from "../failure";
import { forgetAll } from "../forgetAll";
import { useDownloader, useErrorReader } from "../http";
import { closeTopLayer } from "../layers";
import { mayLeave } from "../pages/stack";
import { launchLinks } from "./launchLinks";
import { callPlugin, errorOfRequest, extras, pluginListener, toFailure, vendors } from "./native";
import { chooseImage, keepRestoredPicture } from "./nativeCamera";
import {
  cacheSize,
  copyToAlbum,
  emptyFolder,
  nativeDownload,
  nativeFiles,
  nativeUri,
  readSystemText,
} from "./nativeFiles";
import { checkAddress, escapeAddress, phoneAddress, smsAddress } from "./openAddress";
import { nativePosition, requestPositionPermission } from "./nativePosition";
import { addSystemInfo } from "./systemInfo";
import type { NetworkState, Phone } from "./types";
import { closeLeftoverViews, clearWebPageData, showWebPageView, signOutOfWebsite } from "./webPageView";

const android = Capacitor.getPlatform() === "android";
const ALL_CODES = 17;

async function launch(call: string, address: string) {
  // Android also gets package names here, which are no addresses.
  const url = android ? address : escapeAddress(address);
  const { completed } = await callPlugin(call, AppLauncher.openUrl({ url }));
  if (!completed) throw notAvailable(call);
}

const networkState = ({ connected, connectionType }: ConnectionStatus): NetworkState => ({
  networkType: connectionType === "cellular" ? "4g" : connectionType,
  isConnected: connected,
});

type PermissionPlugin = [check: () => Promise<object>, request: () => Promise<object>, field: string];
const permissionPlugins: Record<string, PermissionPlugin> = {
  CAMERA: [
    () => Camera.checkPermissions(),
    () => Camera.requestPermissions({ permissions: ["camera"] }),
    "camera",
  ],
  ACCESS_FINE_LOCATION: [() => Geolocation.checkPermissions(), requestPositionPermission, "location"],
  POST_NOTIFICATIONS: [
    () => LocalNotifications.checkPermissions(),
    () => LocalNotifications.requestPermissions(),
    "display",
  ],
  WRITE_CALENDAR: [() => extras.checkPermissions(), () => extras.requestPermissions(), "calendar"],
};

/** The error code of the position plug-in if location is switched off in the phone's settings. */
const LOCATION_OFF = "OS-PLUG-GLOC-0007";

/**
 * Checks (`how` 0) or requests (1) a permission. Those not listed above count as granted: the system asks when they are
 * used.
 */
async function permission(id: string, how: 0 | 1) {
  if (!Object.hasOwn(permissionPlugins, id)) return "granted";
  const [check, request, field] = permissionPlugins[id];
  try {
    const states: Record<string, string> = { ...(await (how === 0 ? check() : request())) };
    const state = states[field];
    return state === "granted" || state === "denied" ? state : "prompt";
  } catch (failure) {
    // If the plug-in is missing, the permission counts as denied, because it cannot be granted either.
    return (failure as { code?: unknown }).code === LOCATION_OFF ? "off" : "denied";
  }
}

type Abilities = {
  [Name in keyof Phone]?: Phone[Name] extends (...given: never[]) => unknown
    ? Phone[Name]
    : Partial<Phone[Name]>;
};

/** The functions that replace those of `browser.ts`. The others work in the web view too. */
const abilities: Abilities = {
  system: {
    async setStatusBarText(colour) {
      await StatusBar.setStyle({ style: colour === "dark" ? Style.Light : Style.Dark });
      // Android's bar has a colour of its own, because the page ends below it. The blue is that of `capacitor.config.ts`.
      if (android) await StatusBar.setBackgroundColor({ color: colour === "dark" ? "#ffffff" : "#4944fe" });
    },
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
      if (android) await callPlugin("saveImageToPhotosAlbum", copyToAlbum(path));
      // iPhones can save a picture from the share sheet, without another plug-in.
      else await callPlugin("saveImageToPhotosAlbum", Share.share({ files: [await nativeUri(path)] }));
    },
  },
  files: nativeFiles,
  location: { current: nativePosition },
  clipboard: {
    write: (text) => callPlugin("setClipboardData", Clipboard.write({ string: text })),
    read: async () => (await callPlugin("getClipboardData", Clipboard.read())).value,
  },
  apps: {
    async installed(app) {
      const url = android ? app.android : app.ios;
      return Boolean(url) && (await AppLauncher.canOpenUrl({ url: url ?? "" })).value;
    },
    async open(app) {
      const address = app.url ?? (android ? app.android : app.ios);
      if (!address) throw notAvailable("openApp");
      // Check addresses against the allowed schemes, but not package names, by which Android starts an app.
      if (address !== app.android) checkAddress(address);
      await launch("openApp", address);
    },
    async openUrl(url) {
      checkAddress(url);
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
      // The phone's installer checks the signature of an apk. Other packages are refused, because nothing would check
      // them.
      if (type !== "apk") throw notAvailable("install");
      await callPlugin(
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
        clearWebPageData(),
        emptyFolder(Directory.Cache),
        emptyFolder(Directory.Data),
      ];
      // If some data cannot be deleted, still delete the rest.
      for (const result of await Promise.allSettled(parts)) {
        if (result.status === "rejected") reportError(result.reason);
      }
      location.reload();
    },
  },
  push: {
    register: async (listener) =>
      void (await callPlugin(
        "registerPush",
        vendors.push.register({}, pluginListener(listener, reportError)),
      )),
    registerVendor: async (listener) =>
      void (await callPlugin(
        "registerThirdPush",
        vendors.push.registerVendor({}, pluginListener(listener, reportError)),
      )),
    deviceId: async () => (await callPlugin("getDeviceId", vendors.push.getDeviceId())).deviceId,
    addAlias: (alias) => callPlugin("addAlias", vendors.push.addAlias({ alias })),
    removeAlias: (alias) => callPlugin("removeAlias", vendors.push.removeAlias({ alias })),
    setLogLevel: (level) => callPlugin("setLogLevel", vendors.push.setLogLevel({ level })),
    onLog(listener, channel = "own") {
      let listening = true;
      const receive = pluginListener<{ line: string }>(
        ({ line }) => listening && listener(line),
        () => {},
      );
      vendors.push.log({ channel }, receive).catch(() => {});
      return () => void (listening = false);
    },
    createChannel: ({ id, name, importance, vibration, sound }) =>
      callPlugin(
        "createChannel",
        LocalNotifications.createChannel({ id, name, importance, vibration, sound }),
      ),
    notificationsAllowed: async () => (await LocalNotifications.areEnabled()).value,
    async openNotificationSettings() {
      // The phone's settings only offer the app's notifications after the system itself has asked for them.
      const state = await permission("POST_NOTIFICATIONS", 0);
      if (state === "prompt") await permission("POST_NOTIFICATIONS", 1);
      else if (android) await callPlugin("openNotificationSettings", extras.openNotificationSettings());
      else await launch("openNotificationSettings", "app-settings:");
    },
  },
  calendar: { addEvent: (event) => callPlugin("addEvent", extras.addCalendarEvent(event)) },
  permissions: {
    state: (id) => permission(id, 0),
    request: async (id) => (await permission(id, 1)) === "granted",
  },
  webKernel: {
    usable: async () => (await callPlugin("webKernel", vendors.webKernel.canLoad())).code !== -1,
    load: (version, url, onProgress) =>
      new Promise((resolve, reject) => {
        const fail = (cause: unknown) => reject(toFailure("loadWebKernel", cause));
        const receive = pluginListener<{ percent?: number; done?: boolean }>(
          ({ percent, done }) => (done ? resolve() : onProgress?.(percent ?? 0)),
          fail,
        );
        vendors.webKernel.load({ version, url }, receive).catch(fail);
      }),
  },
  device: {
    readSystemText,
    macAddress: async () => (await callPlugin("macAddress", extras.macAddress())).value,
    oaid: async () => (await callPlugin("oaid", vendors.identity.oaid())).value,
  },
  async scan() {
    // Without the permission, the scanner would show an English dialog.
    if ((await permission("CAMERA", 1)) !== "granted") throw refused("scanCode");
    const scan = CapacitorBarcodeScanner.scanBarcode({ hint: ALL_CODES, scanInstructions: "将条码放入框内" });
    return { result: (await callPlugin("scanCode", scan)).ScanResult };
  },
  vendorScan: (options) => callPlugin("vendorScan", vendors.scanner.scan(options)),
  call: async (number) => launch("makePhoneCall", phoneAddress("tel", number)),
  sms: async (number, text = "") => launch("sendSms", smsAddress(number, text, android ? "Android" : "iOS")),
  async share({ title, text, url, imageUrl }) {
    const files = !url && imageUrl ? [await nativeUri(imageUrl)] : undefined;
    await callPlugin("share", Share.share({ title, text, url, files, dialogTitle: "分享" }));
  },
  shareInWeChat: (place, card) => callPlugin("share", vendors.wechat.share({ place, card })),
  showWebPage: showWebPageView,
  signOutOfWebsite,
  launchMiniProgram: (target) => callPlugin("launchMiniProgram", vendors.wechat.launchMiniProgram(target)),
  pay: (order) => callPlugin("requestPayment", vendors.payments.pay(order)),
  wechatSignIn: () => callPlugin("login", vendors.wechat.signIn()),
  doorSignIn: (prepared) => callPlugin("doorSignIn", vendors.doorSignIn.signIn({ prepared })),
};

/** Replaces the browser's functions in `phone` by those of the plug-ins, and starts listening to the phone. */
export async function takeOver(phone: Phone) {
  for (const [name, ability] of Object.entries(abilities)) {
    if (typeof ability === "function") Object.assign(phone, { [name]: ability });
    else Object.assign(phone[name as keyof Phone], ability);
  }
  useDownloader(nativeDownload);
  if (android) useErrorReader((header) => errorOfRequest(header).catch(() => undefined));
  void closeLeftoverViews().catch(reportError);
  // Ask the web view to keep the session and unfinished forms if storage is low. Old web views can't be asked.
  navigator.storage?.persist?.().catch(() => {});
  await App.addListener("appRestoredResult", (result) => keepRestoredPicture(result).catch(reportError));
  // This event also reports the link that has started the app, and each link once. `App.getLaunchUrl` would return an old
  // link again after a reload.
  await App.addListener("appUrlOpen", ({ url }) => launchLinks.arrive(url));
  await App.addListener("backButton", ({ canGoBack }) => {
    if (closeTopLayer()) return;
    if (canGoBack) history.back();
    else if (mayLeave()) void App.minimizeApp();
  });
  const [app, device, { identifier }] = await Promise.all([App.getInfo(), Device.getInfo(), Device.getId()]);
  addSystemInfo({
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
}
