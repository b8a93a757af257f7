import { ref } from "vue";
import { $apis } from "@/apis";
import type { OrderException } from "@/apis/catalogue/reminders";
import { listOf } from "@/apis/serverList";

const MAIN_STEPS = [
  { operate: "appoint", text: "联系客户" },
  { operate: "signIn", text: "立即签到" },
  { operate: "handleComplaint", text: "立即处理" },
] as const;

/** Returns the most urgent step that the servers allow. */
export const mainStep = (operates: string[]) => MAIN_STEPS.find(({ operate }) => operates.includes(operate));

const twoDigits = (value: number) => String(value).padStart(2, "0");

/** Formats seconds as "02:05", with the hours in front if there are any. */
export function clockText(seconds: number): string {
  const hours = Math.trunc(seconds / 3600);
  const parts = [Math.trunc(seconds / 60) % 60, seconds % 60];
  return (hours ? [hours, ...parts] : parts).map(twoDigits).join(":");
}

/** Whether one of the engineer's orders is urgent, even if its dialog was postponed. */
export const hasUrgentOrder = ref(false);

const TOLERANCE_MS = 30_000;
let lastEnd = 0;

/**
 * Returns when the seconds that the servers count down will be over, in milliseconds. The result stays exactly the same
 * until they change the deadline: how long their answers take makes no difference.
 */
export function endOf(seconds: number): number {
  const now = Date.now();
  const end = now + seconds * 1000;
  const isOver = end <= now && lastEnd <= now;
  if (!isOver && Math.abs(end - lastEnd) > TOLERANCE_MS) lastEnd = end;
  return lastEnd;
}

interface UrgentOrder {
  exception: OrderException;
  endsAt: number;
}

/** Loads the engineer's first urgent order. */
export async function findAbnormalOrder(): Promise<UrgentOrder | undefined> {
  const { data } = await $apis.queryPendingExceptionMasksApi();
  const [exception] = listOf(data?.masks);
  hasUrgentOrder.value = exception !== undefined;
  // Return when the time ends, not the seconds left: other dialogs may be shown first.
  return exception && { exception, endsAt: endOf(Math.trunc(Number(exception.leftTime) || 0)) };
}

/** Returns what the engineer has to do, where and until when. If any of this changes, the dialog is shown again. */
export const urgentTaskOf = ({ exception, endsAt }: UrgentOrder) => {
  const { id, order_no, operates, orderInfo } = exception;
  return [id ?? order_no, operates, orderInfo?.orderStatus, orderInfo?.address, endsAt];
};
