import type { Order } from "@/apis/records/order";
import { getCurrentOrderNextHint, timeHandler } from "@/common/utils";

/** Returns why an order is urgent: it is overdue, or somebody has asked about it. Empty if it is not urgent. */
export function overdueMarks({ timeout, remindFlag }: Order): string {
  return [Number(timeout) === 1 && "超时", remindFlag && "催单"].filter(Boolean).join(",");
}

/** Returns the time left for the next step: "距签到超时剩余: 01小时02分钟". Empty if no step is due. */
export function nextStepHint({ status, nextOpLeftTime, timeout }: Order): string {
  const { listHint } = getCurrentOrderNextHint(status ?? "", nextOpLeftTime ?? 0, timeout ?? 0);
  return listHint && `${listHint}: ${timeHandler(nextOpLeftTime ?? 0).replace(/\d+秒$/, "")}`;
}

/** What is still to do for an order after the work, and the text of the button for it. */
interface OpenTask {
  hint: string;
  action: "" | "旧件寄回" | "平台留言";
}

/** Returns what is still to do for an order, or undefined if there is nothing. */
export function openTask(order: Order, fromPage: string): OpenTask | undefined {
  const { notReturnOverSeven, canEditReturnLogistics, finishFailReason } = order;
  const isReturnList = fromPage === "oldPartSendBackList";
  if (!finishFailReason && !(isReturnList && canEditReturnLogistics)) return undefined;
  return {
    hint: notReturnOverSeven ? "超过7天未寄回" : (finishFailReason ?? ""),
    action: notReturnOverSeven && canEditReturnLogistics ? "旧件寄回" : allowedAction(order),
  };
}

function allowedAction({ operates }: Order): OpenTask["action"] {
  // In some order lists, `operates` is an array of names instead of a record.
  const keys = Array.isArray(operates) ? operates : Object.keys(operates ?? {});
  if (keys.includes("partsReturn")) return "旧件寄回";
  return keys.includes("platformChat") ? "平台留言" : "";
}
