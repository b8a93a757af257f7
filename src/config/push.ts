import type { RedirectTarget } from "@/apis/records/common";
import { openOutsideTarget, toast, whenPageMayOpen } from "@/common/utils";
import { Failure, getCurrentPages, phone, type NotificationChannel, type PushAnswer } from "@/kit";
import { $store } from "@/store";

/** Names of the push service's own channel and of the phone makers' channels, for the log. */
const OWN = "阿里云推送";
const VENDOR = "阿里云厂商推送";
type Service = typeof OWN | typeof VENDOR;

const log = (service: Service, kind: string, text: unknown = "") =>
  console.debug(`${service}相关log 类型: ${kind} 内容：${text}`);

const logFailure = (kind: string) => (failure: unknown) => log(OWN, kind, JSON.stringify(failure));

/**
 * Channels for notices; servers choose them by id. Phones keep a channel's first sound, so a new sound needs a new
 * id.
 */
const channels: Omit<NotificationChannel, "vibration">[] = [
  { id: "pending", name: "待处理通知", importance: 4 },
  { id: "subscribe", name: "订阅通知", importance: 3 },
  { id: "logistics", name: "物流消息通知", importance: 3 },
  { id: "account", name: "账户财务通知", importance: 3 },
  { id: "id", name: "其他消息通知", importance: 3 },
  { id: "dispatch", name: "订单指派通知", importance: 4, sound: "dispatch_order.mp3" },
  { id: "offer", name: "报价订单通知", importance: 4, sound: "offer_coming.mp3" },
];

/** Reads a record from a JSON text. An empty text gives an empty record, and anything else throws. */
function readRecord(text: unknown): Record<string, unknown> {
  const read: unknown = JSON.parse(String(text || "{}")) ?? {};
  if (typeof read !== "object" || Array.isArray(read)) throw new Error(`no record: ${text}`);
  return read as Record<string, unknown>;
}

/** Opens the target of a tapped notice. While the app is still starting, leaves that to the home tab. */
function handleToPage(payload: Record<string, unknown>, coldStart = false) {
  const target: RedirectTarget = { ...payload, query: readRecord(payload.params) };
  if (coldStart) $store.commit("SET_REDIRECTOBJ", target);
  else whenPageMayOpen(() => openOutsideTarget(target));
}

const isStarting = () => /index\/index|home\/home/.test(getCurrentPages().at(-1)?.route ?? "");

function handleOwnChannel({ event, code, msg, data }: PushAnswer) {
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

function handleVendorChannel(payload: Record<string, unknown>) {
  log(VENDOR, "registerThirdPush", JSON.stringify(payload));
  handleToPage(payload, isStarting());
}

const registrations = { [OWN]: 0, [VENDOR]: 0 };

/**
 * Returns a listener that works only while it is the newest. Every new home tab registers again, and with two working
 * listeners one tap would open its page twice.
 */
function newestListener<Message>(service: Service, handle: (message: Message) => void) {
  const registration = ++registrations[service];
  return (message: Message) => {
    if (registration !== registrations[service]) return;
    try {
      handle(message);
    } catch (failure) {
      // A notice that cannot be read opens nothing; the failure is only logged.
      log(service, "无法打开通知", failure);
    }
  };
}

/** Push notices: registration, channels, settings, and what a tap on a notice opens. */
export const $push = {
  registerLog: () => void phone.push.onLog((line) => log(OWN, "registerLog", line)),
  registerThirdLog: () => void phone.push.onLog((line) => log(VENDOR, "registerThirdLog", line), "vendor"),

  async setLogLevel(level: "debug" | "info" | "error" | "off" = "info") {
    log(OWN, "setLogLevel", level);
    await phone.push.setLogLevel(level).catch(logFailure("setLogLevel"));
  },

  async registerPush() {
    await phone.push
      .register(newestListener(OWN, handleOwnChannel))
      .catch(logFailure("registerPush 注册失败"));
  },

  async registerThirdPush() {
    const listener = newestListener(VENDOR, handleVendorChannel);
    await phone.push.registerVendor(listener).catch(logFailure("registerThirdPush"));
  },

  /** Stores the phone's push id. Every request sends it to the servers, so that their notices reach this phone. */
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

  /**
   * Checks whether the phone shows notices of the app, and rejects if not. A phone that does not say counts as allowing
   * them.
   */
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
