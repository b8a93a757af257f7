import { $apis } from "@/apis";
import type { RedirectTarget } from "@/apis/records/common";
import { sendError } from "@/common/errorHandler";
import { $store } from "@/store";
import { isSaas } from "./device";
import { launchMiniProgram } from "./launchMiniProgram";
import { toast } from "./messages";

const START_PAGE = "pages/index/index";

/** Opens the platform's WeChat mini program. */
export async function enterMiniProgram(path: string = START_PAGE): Promise<void> {
  const target = { id: $store.state.smallRoutineId, type: isSaas() ? 0 : 2, path } as const;
  await launchMiniProgram(target, () => toast("手机内未检测到微信客户端，无法调用微信小程序"));
}

export function joinLiveRoom(roomId: unknown): void {
  const page = encodeURIComponent(`liveRoom?roomId=${roomId}`);
  void enterMiniProgram(`${START_PAGE}?appRedirectUrl=${page}&token=${$store.state.token}`);
}

/** Pays in the mini program. The calling page must use `checkWxPayResult` when it is shown again. */
export function useWxChatPay(payId: string): void {
  if (!payId) {
    sendError({ msg: "useWxChatPay:payId为空" });
    toast("jsApiKey为空，请联系客服或重试");
    return;
  }
  const target: RedirectTarget = { pageName: "wxPayMiddlePage", query: { isFromApp: true, curId: payId } };
  const page = encodeURIComponent(JSON.stringify(target));
  void enterMiniProgram(`${START_PAGE}?appRedirectObj=${page}&token=${$store.state.token}`);
}

/** Checks a payment. Resolves with it if it is complete, and rejects with it if it is not. */
export async function checkWxPayResult(payId: string) {
  const { data } = await $apis.queryYsePayResultApi({ key: payId }).catch((err) => {
    sendError({ msg: "queryYsePayResultApi:请求失败", err });
    throw err;
  });
  if (data?.trade_status !== "TRADE_SUCCESS") throw data;
  return data;
}
