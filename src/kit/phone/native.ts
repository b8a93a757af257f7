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
    register(data: object, listener: (answer: PushAnswer) => void): Promise<string>;
    registerVendor(data: object, listener: (payload: Record<string, unknown>) => void): Promise<string>;
    log(data: object, listener: (answer: { line: string }) => void): Promise<string>;
    getDeviceId(): Promise<{ deviceId: string }>;
    addAlias(data: { alias: string }): Promise<PushAnswer>;
    removeAlias(data: { alias: string }): Promise<PushAnswer>;
    setLogLevel(data: { level: string }): Promise<void>;
  }>("VendorPush"),
  webKernel: registerPlugin<{
    canLoad(): Promise<{ code: number }>;
    load(
      data: { version: number; url: string },
      listener: (told: { percent?: number; done?: boolean }) => void,
    ): Promise<string>;
  }>("WebKernel"),
  identity: registerPlugin<{ oaid(): Promise<{ value: string }> }>("DeviceIdentity"),
};

/** The app's own plug-in for functions that the official ones lack. Only for Android; see `tools/phone`. */
export const extras = registerPlugin<{
  addCalendarEvent(event: Parameters<CalendarGroup["addEvent"]>[0]): Promise<void>;
  installPackage(data: { path: string }): Promise<void>;
  /** Deletes a picture that the camera plug-in has written into the app's folders. */
  deletePicture(data: { path: string }): Promise<void>;
  openNotificationSettings(): Promise<void>;
  macAddress(): Promise<{ value: string }>;
  addressOf(place: { longitude: number; latitude: number }): Promise<GeoAddress>;
  checkPermissions(): Promise<{ calendar: PermissionState }>;
  requestPermissions(): Promise<{ calendar: PermissionState }>;
}>("PhoneExtras");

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
