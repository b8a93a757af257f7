import { phoneId } from "./otherSide";
import type { SystemInfo } from "./types";

/** Phone makers, with a pattern that finds each of them in the browser's user agent. */
const makers: [string, RegExp][] = [
  ["honor", /honor/i],
  ["huawei", /huawei|harmony/i],
  ["xiaomi", /xiaomi|redmi|\bmi \w/i],
  ["oppo", /oppo/i],
  ["vivo", /vivo/i],
  ["samsung", /samsung|\bSM-/i],
  ["oneplus", /oneplus/i],
  ["meizu", /meizu/i],
  ["apple", /iphone|ipad|macintosh/i],
];

export function describeBrowser(userAgent: string) {
  const android = /Android ([\d.]+)(?:; ([^;)]+?))?(?: Build\/[^;)]*)?[;)]/.exec(userAgent);
  const ios = /(iPhone|iPad).*? OS ([\d_]+)/.exec(userAgent);
  const [osName, osVersion] = android
    ? ["Android", android[1]]
    : ios
      ? ["iOS", ios[2].replace(/_/g, ".")]
      : [/Windows|Mac OS|Linux/.exec(userAgent)?.[0] ?? "", ""];
  return {
    osName,
    osVersion,
    system: `${osName} ${osVersion}`.trim(),
    brand: makers.find(([, pattern]) => pattern.test(userAgent))?.[0] ?? "",
    model: android?.[2] ?? ios?.[1] ?? "",
    deviceType: /iPad|Tablet/.test(userAgent) ? "pad" : android || ios ? "phone" : "pc",
    // Look for Chrome first: Android's web view reports "Version/4.0 Chrome/116.0".
    browserVersion: (/Chrome\/([\d.]+)/.exec(userAgent) ?? /Version\/([\d.]+)/.exec(userAgent))?.[1] ?? "",
  } satisfies Partial<SystemInfo>;
}

/**
 * Returns the sizes of the window and of the areas at its upper and lower edge that the status bar, the camera or the
 * gesture bar cover. Only CSS knows the latter, so an element measures them.
 */
function measure() {
  const app = document.getElementById("app") ?? document.documentElement;
  const ruler = document.createElement("div");
  ruler.style.cssText =
    "position:fixed;visibility:hidden;height:env(safe-area-inset-bottom,0px);border-top:env(safe-area-inset-top,0px) solid";
  document.body.append(ruler);
  const sizes = {
    windowWidth: app.clientWidth || window.innerWidth,
    windowHeight: window.innerHeight,
    statusBarHeight: ruler.clientTop,
    safeBottom: ruler.clientHeight,
  };
  ruler.remove();
  return sizes;
}

/** Stored until the window changes: measuring is slow, and the app needs the sizes several times when it starts. */
let measured: ReturnType<typeof measure> | undefined;
window.addEventListener("resize", () => (measured = undefined));

/** Information from the phone's plug-ins. Empty in a browser. */
const fromPlugins: Partial<SystemInfo> = {};

export function addSystemInfo(facts: Partial<SystemInfo>) {
  Object.assign(fromPlugins, facts);
}

export function systemInfo(): SystemInfo {
  return {
    platform: "web",
    ...describeBrowser(navigator.userAgent),
    deviceId: phoneId(),
    appVersion: String(import.meta.env.APP_VERSION ?? "1.0.0"),
    pixelRatio: window.devicePixelRatio,
    screenWidth: screen.width,
    screenHeight: screen.height,
    ...(measured ??= measure()),
    ...fromPlugins,
  };
}
