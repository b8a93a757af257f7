import { pause, showToast, useOnceCurrent } from "@/kit";
import { backPast } from "./backPast";
import { goBackOrHome } from "./utils";

const READING_MS = 1500;

/**
 * Returns a function that shows a success message, blocks all taps while it can be read, and then goes back past the steps
 * of the job (`isStep`, see `backPast`).
 */
export function useSuccessAndBack(...isStep: Parameters<typeof backPast>) {
  const onceCurrent = useOnceCurrent();
  return async (message: string) => {
    showToast(message, { icon: "success", duration: READING_MS, mask: true });
    await pause(READING_MS);
    onceCurrent(() => backPast(...isStep) || goBackOrHome());
  };
}
