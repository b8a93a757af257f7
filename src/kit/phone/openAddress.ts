import { Failure } from "../failure";

const webSchemes = ["http:", "https:"];

/** Schemes of the phone and of apps that this one works with. Links with other schemes are not opened. */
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

/** Returns the kind of an address, and throws if it must not be opened. */
export function checkAddress(url: string): "web" | "app" {
  const kind = addressKind(url);
  if (!kind) throw new Failure("openUrl:fail this kind of address is not opened");
  return kind;
}

/** The words between a number and its extension, such as "转分机" in "02160001234转分机5678". */
const BEFORE_EXTENSION = /(?:转|分机|ext)\D*(?=\d)/i;

/** The digits of a mobile number, of a landline with its area code, or of a service number such as 4008001234. */
const WHOLE_NUMBER = /^(?:86)?(?:1\d{10}|0\d{9,11}|[48]00\d{7})$/;

/** Separates a number from its extensions. In "0571-88886666-803" only the last hyphen is followed by an extension. */
function splitExtensions(number: string): string[] {
  const parts = number.split(BEFORE_EXTENSION);
  const hyphen = number.lastIndexOf("-");
  const mainNumber = number.slice(0, hyphen);
  const hasHyphenOnly = parts.length === 1 && WHOLE_NUMBER.test(mainNumber.replace(/\D/g, ""));
  return hasHyphenOnly ? [mainNumber, number.slice(hyphen)] : parts;
}

/**
 * Returns the address that calls a number or opens an SMS to it, without names and blanks that the text may contain. A
 * comma makes the phone pause before it dials the extension. An SMS has no extension.
 */
export function phoneAddress(scheme: "tel" | "sms", number: string): string {
  const [mainNumber = "", ...extensions] = splitExtensions(String(number ?? ""));
  const dialled = scheme === "tel" ? [mainNumber, ...extensions].join(",") : mainNumber;
  const digits = dialled.replace(/[^\d+*#,;]/g, "");
  if (!digits) throw new Failure(`${scheme === "tel" ? "makePhoneCall" : "sendSms"}:fail no number`);
  return `${scheme}:${digits.replaceAll("#", "%23")}`;
}

/** Returns the address that opens an SMS with a text. iPhones expect the text after "&" instead of "?". */
export const smsAddress = (number: string, text: string, osName: string) =>
  `${phoneAddress("sms", number)}${osName === "iOS" ? "&" : "?"}body=${encodeURIComponent(text)}`;

const escapeUnsafe = (part: string) => part.replace(/[{}|\\^`[\]]|%(?![\da-f]{2})/gi, encodeURIComponent);

/** Escapes the characters that browsers accept in an address, but older iPhones do not, such as Chinese ones. */
export function escapeAddress(address: string): string {
  const url = new URL(address);
  url.search = escapeUnsafe(url.search);
  url.hash = escapeUnsafe(url.hash);
  return url.href;
}
