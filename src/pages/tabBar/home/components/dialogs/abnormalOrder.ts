import { ref } from "vue";
import { $apis } from "@/apis";
import { listOf } from "@/apis/serverList";

const MAIN_STEPS = [
  { operate: "appoint", text: "联系客户" },
  { operate: "signIn", text: "立即签到" },
  { operate: "handleComplaint", text: "立即处理" },
] as const;

/** Of what the servers allow, the step that helps most. */
export const mainStep = (operates: string[]) => MAIN_STEPS.find(({ operate }) => operates.includes(operate));

const twoDigits = (value: number) => String(value).padStart(2, "0");

/** "02:05", with the hours in front when there are any. */
export function clockText(seconds: number): string {
  const hours = Math.trunc(seconds / 3600);
  const parts = [Math.trunc(seconds / 60) % 60, seconds % 60];
  return (hours ? [hours, ...parts] : parts).map(twoDigits).join(":");
}

/** Whether one of his orders cannot wait, also while he has put off its dialog. */
export const isPressed = ref(false);

/** The first of his orders that cannot wait any longer. */
export async function findAbnormalOrder() {
  const { data } = await $apis.queryPendingExceptionMasksApi();
  const [exception] = listOf(data?.masks);
  isPressed.value = exception !== undefined;
  // Its time runs while other dialogs still stand before it.
  return exception && { exception, endsAt: Date.now() + Math.trunc(Number(exception.leftTime) || 0) * 1000 };
}
