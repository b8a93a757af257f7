import type { Order } from "@/apis/records/order";
import { getCurrentOrderNextHint, timeHandler } from "@/common/utils";

/** Why the order cannot wait: overdue, and asked after by the customer or the platform. */
export function overdueMarks({ timeout, remindFlag }: Order): string {
  return [Number(timeout) === 1 && "超时", remindFlag && "催单"].filter(Boolean).join(",");
}

/** "距签到超时剩余: 01小时02分钟", or nothing when no step is due. */
export function nextStepHint({ status, nextOpLeftTime, timeout }: Order): string {
  const { listHint } = getCurrentOrderNextHint(status ?? "", nextOpLeftTime ?? 0, timeout ?? 0);
  return listHint && `${listHint}: ${timeHandler(nextOpLeftTime ?? 0).replace(/\d+秒$/, "")}`;
}

/** What is still open after the work, and how the engineer settles it. */
interface OpenMatter {
  hint: string;
  action: "" | "旧件寄回" | "平台留言";
}

export function openMatter(order: Order, fromPage: string): OpenMatter | undefined {
  const { notReturnOverSeven, canEditReturnLogistics, finishFailReason } = order;
  const isReturnList = fromPage === "oldPartSendBackList";
  if (!finishFailReason && !(isReturnList && canEditReturnLogistics)) return undefined;
  return {
    hint: notReturnOverSeven ? "超过7天未寄回" : (finishFailReason ?? ""),
    action: notReturnOverSeven && canEditReturnLogistics ? "旧件寄回" : allowedAction(order),
  };
}

function allowedAction({ operates }: Order): OpenMatter["action"] {
  // Some lists send the keys alone.
  const keys = Array.isArray(operates) ? operates : Object.keys(operates ?? {});
  if (keys.includes("partsReturn")) return "旧件寄回";
  return keys.includes("platformChat") ? "平台留言" : "";
}
