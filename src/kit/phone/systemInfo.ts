import { phoneId } from "./otherSide";
import type { SystemInfo } from "./types";

/** Makers by the words that their phones put into the browser's self-description. */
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
    brand: makers.find(([, message]) => message.test(userAgent))?.[0] ?? "",
    model: android?.[2] ?? ios?.[1] ?? "",
    deviceType: /iPad|Tablet/.test(userAgent) ? "pad" : android || ios ? "phone" : "pc",
    // Android's own web view calls itself "Version/4.0 Chrome/116.0".
    browserVersion: (/Chrome\/([\d.]+)/.exec(userAgent) ?? /Version\/([\d.]+)/.exec(userAgent))?.[1] ?? "",
  } satisfies Partial<SystemInfo>;
}

/** By the window's size: measuring lays out the whole page, and the start asks several times. */
const measured = new Map<string, { top: number; bottom: number }>();

/** The edges are known to style sheets only, so an element has to measure them. */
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

/** What the phone told when the app started; a browser tells nothing. */
const told: Partial<SystemInfo> = {};

export function noteSystemInfo(facts: Partial<SystemInfo>) {
  Object.assign(told, facts);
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
    ...told,
  };
}
