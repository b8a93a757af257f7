import { Failure } from "../failure";

const webSchemes = ["http:", "https:"];

/** Schemes of the phone and of the apps that this one works with. All others stay closed. */
const appSchemes = [
  "tel:",
  "sms:",
  "mailto:",
  "qlvn:",
  "itms-apps:",
  "market:",
  "alipays:",
  "taobao:",
  "mqq:",
  "weixin:",
  "openapp.jdmobile:",
  "sinaweibo:",
  "youku:",
  "iosamap:",
  "androidamap:",
  "amapuri:",
  "baidumap:",
];

export function addressKind(url: string): "web" | "app" | undefined {
  const scheme = /^([a-z][a-z0-9+.-]*:)/i.exec(String(url).trim())?.[1].toLowerCase() ?? "";
  if (webSchemes.includes(scheme)) return "web";
  return appSchemes.includes(scheme) ? "app" : undefined;
}

export function mayOpen(url: string): "web" | "app" {
  const kind = addressKind(url);
  if (!kind) throw new Failure("openUrl:fail this kind of address is not opened");
  return kind;
}

/** What stands before an extension, as in "02160001234转分机5678". */
const BEFORE_EXTENSION = /(?:转|分机|ext)\D*(?=\d)/i;

/**
 * Keeps only what a dialler understands; a name or a blank in the text must not end up in the number. A comma makes the
 * phone pause before it dials the extension. A message can only go to the number itself.
 */
export function phoneAddress(scheme: "tel" | "sms", number: string): string {
  const [line = "", ...extensions] = String(number ?? "").split(BEFORE_EXTENSION);
  const dialled = scheme === "tel" ? [line, ...extensions].join(",") : line;
  const digits = dialled.replace(/[^\d+*#,;]/g, "");
  if (!digits) throw new Failure(`${scheme === "tel" ? "makePhoneCall" : "sendSms"}:fail no number`);
  return `${scheme}:${digits.replaceAll("#", "%23")}`;
}
