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

/** The digits of a mobile number, a landline with its area code, or a service line such as 4008001234. */
const WHOLE_NUMBER = /^(?:86)?(?:1\d{10}|0\d{9,11}|[48]00\d{7})$/;

/** Separates a number from its extensions; in "0571-88886666-803" only the last hyphen stands before one. */
function splitExtensions(number: string): string[] {
  const parts = number.split(BEFORE_EXTENSION);
  const hyphen = number.lastIndexOf("-");
  const line = number.slice(0, hyphen);
  const hasHyphenOnly = parts.length === 1 && WHOLE_NUMBER.test(line.replace(/\D/g, ""));
  return hasHyphenOnly ? [line, number.slice(hyphen)] : parts;
}

/**
 * Keeps only what a dialler understands; a name or a blank in the text must not end up in the number. A comma makes the
 * phone pause before it dials the extension. A message can only go to the number itself.
 */
export function phoneAddress(scheme: "tel" | "sms", number: string): string {
  const [line = "", ...extensions] = splitExtensions(String(number ?? ""));
  const dialled = scheme === "tel" ? [line, ...extensions].join(",") : line;
  const digits = dialled.replace(/[^\d+*#,;]/g, "");
  if (!digits) throw new Failure(`${scheme === "tel" ? "makePhoneCall" : "sendSms"}:fail no number`);
  return `${scheme}:${digits.replaceAll("#", "%23")}`;
}
