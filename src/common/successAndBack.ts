import { pause, showToast, useIsCurrentPage } from "@/kit";
import { goBackOrHome } from "./utils";

const READING_MS = 1500;

/** Returns a function that shows a success message, blocks all taps while it can be read, and then leaves the page. */
export function useSuccessAndBack() {
  const isCurrentPage = useIsCurrentPage();
  return async (message: string) => {
    showToast(message, { icon: "success", duration: READING_MS, mask: true });
    await pause(READING_MS);
    if (isCurrentPage()) goBackOrHome();
  };
}
