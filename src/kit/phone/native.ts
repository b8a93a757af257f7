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
 * Plug-ins that no registry has: the vendors give them to the app's makers only.
 * A phone build that holds one under this name uses it; in any other its calls tell "not available".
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

/** The app's own plug-in for what the official ones leave out; Android has it (see `tools/phone`). */
export const extras = registerPlugin<{
  addCalendarEvent(event: Parameters<CalendarGroup["addEvent"]>[0]): Promise<void>;
  installPackage(data: { path: string }): Promise<void>;
  /** One that the camera plug-in wrote into the app's own folders. */
  deletePicture(data: { path: string }): Promise<void>;
  openNotificationSettings(): Promise<void>;
  macAddress(): Promise<{ value: string }>;
  addressOf(place: { longitude: number; latitude: number }): Promise<GeoAddress>;
  checkPermissions(): Promise<{ calendar: PermissionState }>;
  requestPermissions(): Promise<{ calendar: PermissionState }>;
}>("PhoneExtras");

/** WeChat's own codes for a user who gives up, and for one who says no. */
const WECHAT_CANCELLED = "-2";
const WECHAT_REFUSED = "-4";

/** Plug-ins word their failures each in its own way; pages know three of them. */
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

export async function through<Answer>(call: string, answer: Promise<Answer>): Promise<Answer> {
  try {
    return await answer;
  } catch (cause) {
    throw toFailure(call, cause);
  }
}
