import { sendError } from "@/common/errorHandler";
import { isNotAvailable, messageOf, phone, type MiniProgramTarget } from "@/kit";

/** Opens a mini program in WeChat, or calls `withoutWeChat` on a phone that has no WeChat. */
export async function launchMiniProgram(
  target: MiniProgramTarget,
  withoutWeChat: () => unknown,
): Promise<void> {
  try {
    await phone.launchMiniProgram(target);
  } catch (failure) {
    if (isNotAvailable(failure)) await withoutWeChat();
    else sendError({ 错误信息: `获取getServices服务失败：${messageOf(failure)}` });
  }
}
