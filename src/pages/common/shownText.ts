import { watch } from "vue";
import { hideToast, messages } from "@/kit";

/** Hides each toast that repeats a text which the calling component shows itself: it would only cover it. */
export const useShownText = (text: () => string | undefined) =>
  watch(
    () => Boolean(messages.toast) && messages.toast === text(),
    (isRepeated) => isRepeated && hideToast(),
    { immediate: true },
  );
