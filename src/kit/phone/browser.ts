// The phone's functions as far as a browser has them. On a phone, `capacitor.ts` replaces most of them.

import { cancelled, Failure, notAvailable } from "../failure";
import { fileOf, keepFile, releaseFile } from "../files";
import { forgetAll } from "../forgetAll";
import { askWithLayer } from "../layers";
import { showToast } from "../messages";
import { notifyCover } from "../pages/stack";
import { waitForCode } from "../waitForCode";
import { copyByCommand } from "./copyByCommand";
import { launchLinks } from "./launchLinks";
import { checkAddress, phoneAddress, smsAddress } from "./openAddress";
import { askOtherSide, runOnOtherSide, listenToOtherSide, phoneId, notifyOtherSide } from "./otherSide";
import { chooseImage, chooseVideo } from "./pick";
import { currentPosition, withAddress } from "./position";
import { previewImage } from "./preview";
import { systemInfo } from "./systemInfo";
import type { NetworkState, NetworkType, Phone, PushAnswer } from "./types";
import { showWebFrame } from "./webFrame";

const missing = (call: string) => () => Promise.reject(notAvailable(call));

/** Opens an address by a link, so that the page stays open if the phone handles the address, as for `tel:`. */
function clickLink(address: string, more: Partial<HTMLAnchorElement> = {}) {
  const link = Object.assign(document.createElement("a"), { href: address, rel: "noopener", ...more });
  link.style.display = "none";
  document.body.append(link);
  link.click();
  link.remove();
}

async function openUrl(url: string) {
  if (checkAddress(url) === "web") window.open(url, "_blank", "noopener");
  else clickLink(url);
}

function networkState(): NetworkState {
  const { connection } = navigator as { connection?: { type?: string; effectiveType?: string } };
  const kinds = ["wifi", "ethernet", "2g", "3g", "4g"];
  const reported = [connection?.type, connection?.effectiveType].find((kind) => kinds.includes(kind ?? ""));
  const networkType = navigator.onLine ? ((reported ?? "unknown") as NetworkType) : "none";
  return { networkType, isConnected: navigator.onLine };
}

async function copy(text: string) {
  try {
    await navigator.clipboard.writeText(text);
  } catch {
    if (!copyByCommand(text)) throw new Failure("setClipboardData:fail");
  }
}

const share: Phone["share"] = async ({ title, text, url, imageUrl }) => {
  const files = !url && imageUrl ? [await fileOf(imageUrl)] : undefined;
  const record = { title, text, url, files };
  if (navigator.canShare?.(record)) {
    await navigator.share(record).catch((failure: Error) => {
      throw failure.name === "AbortError" ? cancelled("share") : new Failure(`share:fail ${failure.message}`);
    });
  } else if (url) {
    await copy(url);
    showToast("链接已复制，可粘贴发送给好友");
  } else {
    throw notAvailable("share");
  }
};

const takeLaunchLink: Parameters<typeof listenToOtherSide>[0] = ({ kind, link }) => {
  if (kind === "launchLink" && link) launchLinks.arrive(link);
};

/** Push messages, which the local platform sends. */
const push: Phone["push"] = {
  async register(listener) {
    listenToOtherSide(takeLaunchLink);
    listenToOtherSide(({ kind, answer }) => {
      if (kind === "push" && answer) listener(answer as PushAnswer);
    });
    listener({ event: "registerPush", code: "success", data: {} });
  },
  async registerVendor(listener) {
    listenToOtherSide(({ kind, payload }) => {
      if (kind === "vendor" && payload) listener(payload);
    });
  },
  deviceId: async () => phoneId(),
  addAlias: missing("addAlias"),
  removeAlias: missing("removeAlias"),
  onLog: () => () => {},
  setLogLevel: missing("setLogLevel"),
  // Does nothing, because browsers have no notification channels.
  createChannel: async () => {},
  notificationsAllowed: async () =>
    typeof Notification === "undefined" || Notification.permission !== "denied",
  openNotificationSettings: missing("openNotificationSettings"),
};

async function permissionState(id: string) {
  const names: Record<string, string> = {
    ACCESS_FINE_LOCATION: "geolocation",
    ACCESS_COARSE_LOCATION: "geolocation",
    POST_NOTIFICATIONS: "notifications",
  };
  // Other permissions count as granted: the browser asks for them when they are used, or needs none.
  if (!Object.hasOwn(names, id) || !navigator.permissions) return "granted";
  const { state } = await navigator.permissions.query({ name: names[id] as PermissionName });
  return state;
}

export const browserPhone: Phone = {
  system: { info: systemInfo, setStatusBarText: async () => {} },
  network: {
    type: async () => networkState(),
    onChange(listener) {
      const notify = () => listener(networkState());
      const { connection } = navigator as { connection?: EventTarget };
      const sources = [window, window, connection] as const;
      const names = ["online", "offline", "change"];
      names.forEach((name, index) => sources[index]?.addEventListener(name, notify));
      return () => names.forEach((name, index) => sources[index]?.removeEventListener(name, notify));
    },
  },
  media: {
    chooseImage,
    chooseVideo,
    previewImage,
    async saveToAlbum(path) {
      const file = await fileOf(path);
      const { path: address, name } = keepFile(file);
      clickLink(address, { download: name });
    },
  },
  files: {
    keep: keepFile,
    open: fileOf,
    release: releaseFile,
    size: async (path) => (await fileOf(path)).size,
    // Always rejects: browsers cannot store a file under a path that is still valid after a reload.
    save: missing("saveFile"),
    deleteSaved: missing("deleteFile"),
  },
  location: {
    current: async (options) =>
      withAddress(await currentPosition(options), (place) => askOtherSide("getLocation", "addressOf", place)),
    async choose(options) {
      const { default: PlacePicker } = await waitForCode(import("./PlacePicker.vue"));
      const position = () => browserPhone.location.current({ highAccuracy: true });
      return askWithLayer("chooseLocation", PlacePicker, { ...options, position });
    },
  },
  clipboard: {
    write: copy,
    read: () =>
      navigator.clipboard.readText().catch(() => {
        throw new Failure("getClipboardData:fail Permission denied");
      }),
  },
  apps: {
    // Browsers cannot check which apps are installed, so just try the link.
    installed: async () => true,
    async open({ android, ios, url }) {
      const address = url ?? ios;
      if (!address) throw notAvailable("openApp");
      await openUrl(address);
      const answer = askOtherSide<{ link?: string }>("openApp", "openApp", { android, ios, url });
      answer.then(({ link }) => link && launchLinks.arrive(link)).catch(() => {});
    },
    openUrl,
    market: missing("openMarket"),
  },
  runtime: {
    launchLink: launchLinks.current,
    clearLaunchLink: launchLinks.clear,
    onLaunchLink: launchLinks.onArrival,
    version: async () => ({ version: systemInfo().appVersion, name: document.title }),
    install: missing("install"),
    restart: async () => location.reload(),
    quit: missing("quit"),
    cacheSize: async () => (await navigator.storage?.estimate?.())?.usage ?? 0,
    async clearCache() {
      for (const name of (await globalThis.caches?.keys()) ?? []) await caches.delete(name);
    },
    async clearData() {
      await forgetAll();
      location.reload();
    },
  },
  push,
  calendar: { addEvent: (event) => runOnOtherSide("addEvent", "calendar", event).then(() => {}) },
  permissions: {
    state: permissionState,
    async request(id) {
      if (id === "POST_NOTIFICATIONS" && (await permissionState(id)) === "prompt") {
        return (await Notification.requestPermission()) === "granted";
      }
      return (await permissionState(id)) !== "denied";
    },
  },
  webKernel: { usable: missing("webKernel"), load: missing("loadWebKernel") },
  device: {
    readSystemText: missing("readSystemText"),
    macAddress: missing("macAddress"),
    oaid: missing("oaid"),
  },

  async scan(options) {
    const { default: ScanDialog } = await waitForCode(import("./ScanDialog.vue"));
    return askWithLayer("scanCode", ScanDialog, options);
  },
  vendorScan: missing("vendorScan"),
  async call(number) {
    clickLink(phoneAddress("tel", number));
    notifyOtherSide("call", { number });
  },
  async sms(number, text = "") {
    clickLink(smsAddress(number, text, systemInfo().osName));
    notifyOtherSide("sms", { number, text });
  },
  share,
  shareInWeChat: (place, card) => runOnOtherSide("share", "weChatShare", { place, card }).then(() => {}),
  showWebPage: showWebFrame,
  // Here the platform's pages share the storage of the app.
  signOutOfWebsite: async () => {},
  async launchMiniProgram(target) {
    await runOnOtherSide("launchMiniProgram", "miniProgram", target);
    // Runs the page's `onShow`, as on a phone when the engineer returns from WeChat: it loads the result of a payment.
    notifyCover(true);
    notifyCover(false);
  },
  pay: (order) => runOnOtherSide("requestPayment", "pay", order).then(() => {}),
  async wechatSignIn() {
    const { code } = await runOnOtherSide<{ code: string }>("login", "wechatSignIn", {});
    return { code };
  },
  doorSignIn: (prepared) => askOtherSide("doorSignIn", "doorSignIn", { prepared }),
};
