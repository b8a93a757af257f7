import type { RedirectTarget } from "@/apis/records/common";
import { openOutsideTarget, toast, whenPageMayOpen } from "@/common/utils";
import { Failure, getCurrentPages, phone, type NotificationChannel, type PushAnswer } from "@/kit";
import { $store } from "@/store";

/** The push service's own channel, and those of the phone makers. */
const OWN = "阿里云推送";
const VENDOR = "阿里云厂商推送";
type Service = typeof OWN | typeof VENDOR;

const log = (service: Service, kind: string, text: unknown = "") =>
  console.debug(`${service}相关log 类型: ${kind} 内容：${text}`);

const logFailure = (kind: string) => (failure: unknown) => log(OWN, kind, JSON.stringify(failure));

/** Servers name them in their notices. A sound stays with its channel for good: a new one needs a new id. */
const channels: Omit<NotificationChannel, "vibration">[] = [
  { id: "pending", name: "待处理通知", importance: 4, allowBubbles: true },
  { id: "subscribe", name: "订阅通知", importance: 3 },
  { id: "logistics", name: "物流消息通知", importance: 3 },
  { id: "account", name: "账户财务通知", importance: 3, allowBubbles: true },
  { id: "id", name: "其他消息通知", importance: 3 },
  { id: "dispatch", name: "订单指派通知", importance: 4, allowBubbles: true, sound: "dispatch_order.mp3" },
  { id: "offer", name: "报价订单通知", importance: 4, allowBubbles: true, sound: "offer_coming.mp3" },
];

/** Reads the record in a JSON text; an empty text is an empty record, and any other throws. */
function readRecord(text: unknown): Record<string, unknown> {
  const read: unknown = JSON.parse(String(text || "{}")) ?? {};
  if (typeof read !== "object" || Array.isArray(read)) throw new Error(`no record: ${text}`);
  return read as Record<string, unknown>;
}

/** Opens what a tapped notice names; while the app is still starting, the home tab does it. */
function handleToPage(payload: Record<string, unknown>, coldStart = false) {
  const target: RedirectTarget = { ...payload, query: readRecord(payload.params) };
  if (coldStart) $store.commit("SET_REDIRECTOBJ", target);
  else whenPageMayOpen(() => openOutsideTarget(target));
}

const isStarting = () => /index\/index|home\/home/.test(getCurrentPages().at(-1)?.route ?? "");

function hearOwnChannel({ event, code, msg, data }: PushAnswer) {
  if (event === "registerPush") {
    if (code !== "success") return log(OWN, "registerPush 注册失败", `${code} ${msg}`);
    log(OWN, "registerPush 注册成功", JSON.stringify(data));
    void $push.getRegisterId();
  } else if (event === "onNotificationOpened") {
    if (data?.extraStr) handleToPage(readRecord(data.extraStr));
  } else {
    log(OWN, "接收到推送数据", `event: ${event} data: ${JSON.stringify(data)}`);
  }
}

function hearVendorChannel(payload: Record<string, unknown>) {
  log(VENDOR, "registerThirdPush", JSON.stringify(payload));
  handleToPage(payload, isStarting());
}

const registrations = { [OWN]: 0, [VENDOR]: 0 };

/** Every new home tab registers again: only the newest listener acts, or one tap would open its page twice. */
function newestListener<Told>(service: Service, hear: (told: Told) => void) {
  const registration = ++registrations[service];
  return (told: Told) => {
    if (registration !== registrations[service]) return;
    try {
      hear(told);
    } catch (failure) {
      // A notice that cannot be read opens nothing.
      log(service, "无法打开通知", failure);
    }
  };
}

/** The app's notices: registration, their channels and settings, and what opens when one is tapped. */
export const $push = {
  registerLog: () => void phone.push.onLog((line) => log(OWN, "registerLog", line)),
  registerThirdLog: () => void phone.push.onLog((line) => log(VENDOR, "registerThirdLog", line), "vendor"),

  async setLogLevel(level: "debug" | "info" | "error" | "off" = "info") {
    log(OWN, "setLogLevel", level);
    await phone.push.setLogLevel(level).catch(logFailure("setLogLevel"));
  },

  async registerPush() {
    await phone.push.register(newestListener(OWN, hearOwnChannel)).catch(logFailure("registerPush 注册失败"));
  },

  async registerThirdPush() {
    const listener = newestListener(VENDOR, hearVendorChannel);
    await phone.push.registerVendor(listener).catch(logFailure("registerThirdPush"));
  },

  /** Every request tells the servers this id, so that their notices find the phone. */
  async getRegisterId() {
    const deviceId = await phone.push.deviceId().catch(logFailure("getRegisterId"));
    if (!deviceId) return;
    log(OWN, "getRegisterId", deviceId);
    $store.commit("SET_APPCID", deviceId);
  },

  async addAlias(alias: string) {
    log(OWN, "addAlias", JSON.stringify(await phone.push.addAlias(alias).catch((failure) => failure)));
  },

  async removeAlias(alias: string) {
    log(OWN, "removeAlias", JSON.stringify(await phone.push.removeAlias(alias).catch((failure) => failure)));
  },

  async initCreateNotificationChannel() {
    log(OWN, "initCreateNotificationChannel", "注册通知渠道");
    for (const channel of channels) {
      await phone.push.createChannel({ ...channel, vibration: true }).catch(logFailure(channel.id));
    }
  },

  /** Rejects when the app may not show notices; a phone that does not tell counts as willing. */
  async isNotificationEnabled(): Promise<void> {
    const allowed = await phone.push.notificationsAllowed().catch(() => true);
    log(OWN, "isNotificationEnabled", allowed ? "通知权限已打开" : "通知权限未打开");
    if (!allowed) throw new Failure("notifications are off");
  },

  async goNotificationSettings() {
    log(OWN, "goNotificationSettings", "前往通知管理");
    await phone.push.openNotificationSettings().catch((failure) => {
      logFailure("goNotificationSettings")(failure);
      toast("请在手机的“设置”中打开Qelvano的通知");
    });
  },
};
