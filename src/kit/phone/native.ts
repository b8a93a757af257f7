import { registerPlugin, type PermissionState } from "@capacitor/core";
import { cancelled, Failure, messageOf, notAvailable, refused } from "../failure";
import type {
  CalendarGroup,
  DoorSignInAnswer,
  GeoAddress,
  PaymentOrder,
  Phone,
  PushAnswer,
  VendorScanAnswer,
  WeChatCard,
  WeChatPlace,
} from "./types";

/** Receives the reports of a call to a plug-in, maybe several. If the call fails, Capacitor passes null and the error. */
export type PluginListener<Report> = (report: Report | null, error?: unknown) => void;

/** Returns a listener that passes reports to `receive` and a failure to `fail`. */
export const pluginListener =
  <Report>(receive: (report: Report) => void, fail: (cause: unknown) => void): PluginListener<Report> =>
  (report, error) =>
    report === null ? fail(error) : receive(report);

/**
 * Plug-ins of vendors, who give them only to the makers of the app. A phone build that contains a plug-in with this
 * name uses it; otherwise its calls fail with "not available".
 */
export const vendors = {
  payments: registerPlugin<{ pay(order: PaymentOrder): Promise<void> }>("Payments"),
  wechat: registerPlugin<{
    signIn(): Promise<{ code: string }>;
    launchMiniProgram(target: Parameters<Phone["launchMiniProgram"]>[0]): Promise<void>;
    share(record: { place: WeChatPlace; card: WeChatCard }): Promise<void>;
  }>("WeChat"),
  doorSignIn: registerPlugin<{ signIn(data: { prepared: string }): Promise<DoorSignInAnswer> }>("DoorSignIn"),
  scanner: registerPlugin<{ scan(options: object): Promise<VendorScanAnswer> }>("VendorScanner"),
  push: registerPlugin<{
    register(data: object, listener: PluginListener<PushAnswer>): Promise<string>;
    registerVendor(data: object, listener: PluginListener<Record<string, unknown>>): Promise<string>;
    log(data: object, listener: PluginListener<{ line: string }>): Promise<string>;
    getDeviceId(): Promise<{ deviceId: string }>;
    addAlias(data: { alias: string }): Promise<PushAnswer>;
    removeAlias(data: { alias: string }): Promise<PushAnswer>;
    setLogLevel(data: { level: string }): Promise<void>;
  }>("VendorPush"),
  webKernel: registerPlugin<{
    canLoad(): Promise<{ code: number }>;
    load(
      data: { version: number; url: string },
      listener: PluginListener<{ percent?: number; done?: boolean }>,
    ): Promise<string>;
  }>("WebKernel"),
  identity: registerPlugin<{ oaid(): Promise<{ value: string }> }>("DeviceIdentity"),
};

/**
 * The app's own plug-in for functions that the official ones lack; see `tools/phone`. iPhones only offer those for the
 * calendar, addresses and the position.
 */
export const extras = registerPlugin<{
  addCalendarEvent(event: Parameters<CalendarGroup["addEvent"]>[0]): Promise<void>;
  installPackage(data: { path: string }): Promise<void>;
  /** Deletes a picture that the camera plug-in has written into the app's folders. */
  deletePicture(data: { path: string }): Promise<void>;
  openNotificationSettings(): Promise<void>;
  macAddress(): Promise<{ value: string }>;
  addressOf(place: { longitude: number; latitude: number }): Promise<GeoAddress>;
  /** Only on iPhones: shows the system's question whether the app may use the position, and doesn't wait for the answer. */
  askForPosition(): Promise<void>;
  checkPermissions(): Promise<{ calendar: PermissionState }>;
  requestPermissions(): Promise<{ calendar: PermissionState }>;
}>("PhoneExtras");

/** The app's own plug-in that looks after its web view. Only Android offers this function; see `tools/phone`. */
const appGuard = registerPlugin<{ whyFailed(request: { id: string }): Promise<{ error: string }> }>(
  "AppGuard",
);

/**
 * Returns why a request got no answer. The servers choose by keywords in this text which requests are sent again to
 * another host, and know a host that was not found by Android's own words.
 */
export async function errorOfRequest(header: Record<string, string>, guard = appGuard): Promise<string> {
  const { error } = await guard.whyFailed({ id: header["X-Client-Request-ID"] ?? "" });
  return error.includes("ERR_NAME_NOT_RESOLVED") ? `Unable to resolve host (${error})` : error;
}

/** WeChat's error codes: the engineer cancelled, or denied the permission. */
const WECHAT_CANCELLED = "-2";
const WECHAT_REFUSED = "-4";

/**
 * Converts a plug-in's error to a `Failure`, and recognises cancelled calls, denied permissions and missing functions.
 */
export function toFailure(call: string, cause: unknown): Failure {
  if (cause instanceof Failure) return cause;
  const { code: given, errCode } = (cause ?? {}) as { code?: unknown; errCode?: unknown };
  const code = String(given ?? errCode ?? "");
  const text = messageOf(cause);
  if (code === WECHAT_CANCELLED) return cancelled(call);
  if (code === WECHAT_REFUSED) return refused(call);
  if (/UNIMPLEMENTED|UNAVAILABLE/.test(code)) return notAvailable(call);
  if (/BARC-0006/.test(code) || /cancel/i.test(text)) return cancelled(call);
  if (/BARC-0007|GLOC-0003/.test(code) || /denied|permission/i.test(text)) return refused(call);
  return new Failure(`${call}:fail ${text}`.trim(), code ? { errorCode: code } : {});
}

/** Waits for a plug-in and converts its errors to a `Failure` of `call`. */
export async function callPlugin<Answer>(call: string, answer: Promise<Answer>): Promise<Answer> {
  try {
    return await answer;
  } catch (cause) {
    throw toFailure(call, cause);
  }
}
