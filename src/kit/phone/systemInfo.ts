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

/** Cached by window size, because measuring is slow and the app needs the values several times when it starts. */
const measured = new Map<string, { top: number; bottom: number }>();

/**
 * Returns how many px at the upper or lower edge of the screen are covered by the status bar, camera or gesture bar.
 * Only CSS knows this, so an element measures it.
 */
function measure(edge: "top" | "bottom"): number {
  const ruler = document.createElement("div");
  ruler.style.cssText = `position:fixed;visibility:hidden;height:env(safe-area-inset-${edge},0px)`;
  document.body.append(ruler);
  const height = ruler.offsetHeight;
  ruler.remove();
  return height;
}

function safeArea() {
  const size = `${window.innerWidth} ${window.innerHeight}`;
  const area = measured.get(size) ?? { top: measure("top"), bottom: measure("bottom") };
  measured.set(size, area);
  return area;
}

/** Information from the phone's plug-ins. Empty in a browser. */
const fromPlugins: Partial<SystemInfo> = {};

export function addSystemInfo(facts: Partial<SystemInfo>) {
  Object.assign(fromPlugins, facts);
}

export function systemInfo(): SystemInfo {
  const { top, bottom } = safeArea();
  const app = document.getElementById("app") ?? document.documentElement;
  return {
    platform: "web",
    ...describeBrowser(navigator.userAgent),
    deviceId: phoneId(),
    appVersion: String(import.meta.env.APP_VERSION ?? "1.0.0"),
    pixelRatio: window.devicePixelRatio,
    screenWidth: screen.width,
    screenHeight: screen.height,
    windowWidth: app.clientWidth || window.innerWidth,
    windowHeight: window.innerHeight,
    statusBarHeight: top,
    safeBottom: bottom,
    ...fromPlugins,
  };
}
