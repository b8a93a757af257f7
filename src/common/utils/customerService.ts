import type { ServerRecord } from "@/apis/types";
import { sendError } from "@/common/errorHandler";
import { $mConfig } from "@/config/index.config";
import { $mServices } from "@/config/services.config";
import { phone, showModal } from "@/kit";
import { $store } from "@/store";
import { escapeForUrl, objParseUrlAndParam } from "./addresses";
import { launchMiniProgram } from "./launchMiniProgram";
import { toast } from "./messages";
import { enterMiniProgram } from "./miniProgram";
import { goOtherPage, webPageRequest } from "./navigation";
import { isEmpty } from "./records";

/**
 * Opens the chat with customer service. `otherParams.productInfo` can contain an order card. Without `useAi`, engineers
 * who may use the AI chat also get the ordinary one.
 */
export function useH5CustomerService(otherParams: ServerRecord = {}, useAi = true): void {
  const user = $store.state.appCommonConfig.userInfo;
  if (!user?.id) return toast("请先登录");
  const chat =
    user.canUseAiAppointee && useAi
      ? webPageRequest(aiChat(otherParams), {})
      : webPageRequest(hostedChat(otherParams), { query: { ignoreToken: true } });
  goOtherPage(chat);
}

function aiChat(otherParams: ServerRecord): string {
  const address = $store.state.someControlConfigByGo.onlineAiChatUrl || $mServices.aiChatAddress;
  if (isEmpty(otherParams)) return address;
  const encoded = encodeURIComponent(JSON.stringify(otherParams));
  return objParseUrlAndParam(address, { otherParams: encoded });
}

function hostedChat(otherParams: ServerRecord): string {
  const { id, name, mobile, depositLevelName } = $store.state.appCommonConfig.userInfo ?? {};
  const customField = { id, 姓名: name, 手机号: mobile, 保证金: depositLevelName };
  const { address, accessId } = $mServices.customerChat;
  return objParseUrlAndParam(address, {
    accessId,
    fromUrl: `${$mConfig.staticUrlPath}/tvd`,
    urlTitle: "app",
    language: "ZHCN",
    showFileUpload: true,
    wechatOrAppImplant: true,
    clientId: id,
    customField: escapeForUrl(JSON.stringify(customField)),
    otherParams: escapeForUrl(JSON.stringify({ ...otherParams, nickName: `${name}_${mobile}` })),
  });
}

async function agreesToLeaveForWeChat(): Promise<boolean> {
  const { confirm } = await showModal({
    title: "温馨提示",
    content: "此操作将跳转到微信客户端，请确认是否继续",
    confirmText: "继续",
    cancelText: "取消",
  });
  return confirm;
}

/** Opens customer service in WeChat, if the engineer agrees. */
export async function useCallCustomerService({ orderNo = "" }: { orderNo?: string } = {}): Promise<void> {
  if (!(await agreesToLeaveForWeChat())) return;
  await enterMiniProgram(`/pages/toolsPage/wxCustomerService?from=app&orderNo=${orderNo}`);
}

/** Opens the AI assistant in WeChat, or its web page on a phone without WeChat. */
export async function useAICustomerService(): Promise<void> {
  if (!(await agreesToLeaveForWeChat())) return;
  const { miniProgramId, agentId, address } = $mServices.aiAgent;
  const path = `pages/agentChat/index?showAuthDirectly=1&agentId=${agentId}`;
  await launchMiniProgram({ id: miniProgramId, type: 0, path }, () => phone.apps.openUrl(address));
}

/** Opens the phone's SMS editor with number and text. The engineer has to send the message. */
export async function sendSms(phoneNumber: string, text = ""): Promise<void> {
  if (!phoneNumber) return toast("未传入手机号");
  try {
    await phone.sms(phoneNumber, text);
  } catch (err) {
    sendError({ msg: "openURL打开短信失败", err });
  }
}
