import { pause, showToast, useIsCurrentPage } from "@/kit";
import { goBackOrHome } from "./utils";

const READING_MS = 1500;

/** Lets the engineer read that it worked, under a mask that takes all taps, and then leaves the calling page. */
export function useSuccessAndBack() {
  const isOnTop = useIsCurrentPage();
  return async (message: string) => {
    showToast(message, { icon: "success", duration: READING_MS, mask: true });
    await pause(READING_MS);
    if (isOnTop()) goBackOrHome();
  };
}
