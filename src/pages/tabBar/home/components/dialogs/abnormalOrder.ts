import { ref } from "vue";
import { $apis } from "@/apis";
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

/** Loads the engineer's first urgent order. */
export async function findAbnormalOrder() {
  const { data } = await $apis.queryPendingExceptionMasksApi();
  const [exception] = listOf(data?.masks);
  hasUrgentOrder.value = exception !== undefined;
  // Return when the time ends, not the seconds left: other dialogs may be shown first.
  return exception && { exception, endsAt: Date.now() + Math.trunc(Number(exception.leftTime) || 0) * 1000 };
}
