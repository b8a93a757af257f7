import { Failure, isCancelled, isRefused, phone } from "@/kit";
import { $store } from "@/store";
import { toast } from "./messages";

/** The functions of WeChat that the app uses when it runs inside WeChat, as a mini program or as a web page. */
interface WeChat {
  getSetting(call: Call<{ subscriptionsSetting?: { itemSettings?: Record<string, string> } }>): void;
  authorize(call: Call<unknown> & { scope: string }): void;
  requestSubscribeMessage(call: Call<Record<string, string>> & { tmplIds: string[] }): void;
  requestPayment(call: Call<unknown> & WeChatPayment): void;
  openLocation(place: Place): void;
  exitMiniProgram(): void;
}

/** The data that WeChat needs for a payment, signed by the servers. */
export type WeChatPayment = Record<"timeStamp" | "nonceStr" | "package" | "signType" | "paySign", string>;

interface Place {
  latitude: number;
  longitude: number;
  name: string;
  address: string;
  /** Zoom level of the map, from 5 to 18. */
  scale: number;
}

interface Call<Answer> {
  withSubscriptions?: boolean;
  success(answer: Answer): void;
  fail(failure: { errMsg?: string }): void;
}

export const weChat = () => (globalThis as { wx?: Partial<WeChat> }).wx as WeChat | undefined;

/** Calls a function of WeChat and returns its answer as a promise. Rejects outside of WeChat. */
function ask<Answer>(call: (wechat: WeChat, answer: Call<Answer>) => void): Promise<Answer> {
  return new Promise((success, fail) => {
    const wechat = weChat();
    if (!wechat) throw new Failure("not inside WeChat");
    call(wechat, { success, fail });
  });
}

export function isIOSWx(): boolean {
  return /MicroMessenger/i.test(navigator.userAgent) && /iPhone|iPad|iPod/i.test(navigator.userAgent);
}

/** Returns the message for a failed sign-in with WeChat. */
export function weChatSignInFailure(failure: unknown): string {
  if (isCancelled(failure)) return "用户取消授权";
  if (isRefused(failure)) return "用户拒绝授权";
  return "授权登录失败";
}

/** Pays with WeChat and resolves once paid. Outside of the mini program the phone opens WeChat for this. */
export async function requestWeChatPayment(payment: WeChatPayment): Promise<void> {
  if (!payment.paySign) throw new Failure("requestPayment:fail nothing to pay");
  if (!weChat()?.requestPayment) return phone.pay({ provider: "wxpay", orderInfo: payment });
  await ask((wechat, answer) => wechat.requestPayment({ ...payment, ...answer }));
}

/** Asks whether the mini program may use the position. Resolves with null if WeChat does not say. */
export async function checkLocationPermission(): Promise<boolean | null> {
  try {
    await ask((wechat, answer) => wechat.authorize({ scope: "scope.userLocation", ...answer }));
    return true;
  } catch (failure) {
    return (failure as { errMsg?: string }).errMsg === "authorize:fail auth deny" ? false : null;
  }
}

/** Asks the user of the mini program to subscribe to messages, by the ids of their templates. */
export async function requestSubscribeMessage(ids?: string[]): Promise<void> {
  if (!ids?.length) return;
  try {
    const { errMsg: _, ...choices } = await ask<Record<string, string>>((wechat, answer) =>
      wechat.requestSubscribeMessage({ tmplIds: ids, ...answer }),
    );
    if (Object.values(choices).includes("reject")) {
      toast("取消订阅将接收不到工单通知,请重新进入该页面,再次订阅");
      return;
    }
    void wxGetWithSubscriptions();
    toast('订阅消息成功,若您未勾选"总是保持以上选择，不再询问",请再下次弹出时勾选');
  } catch {
    toast("订阅失败");
  }
}

/** Stores which messages the user of the mini program has subscribed to. */
export async function wxGetWithSubscriptions(): Promise<void> {
  try {
    const { subscriptionsSetting } = await ask<Parameters<Parameters<WeChat["getSetting"]>[0]["success"]>[0]>(
      (wechat, answer) => wechat.getSetting({ withSubscriptions: true, ...answer }),
    );
    $store.commit("SET_SUBSCRIPTIONS", subscriptionsSetting?.itemSettings ?? {});
  } catch {
    // If WeChat does not answer, keep the last known subscriptions.
  }
}
