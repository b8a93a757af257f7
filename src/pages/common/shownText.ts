import { watch } from "vue";
import { hideToast, messages } from "@/kit";

/** Hides each toast that only repeats a text the calling component already shows, before it appears. */
export const useShownText = (text: () => string | undefined) =>
  watch(
    () => Boolean(messages.toast) && messages.toast === text(),
    (isRepeated) => isRepeated && hideToast(),
    { immediate: true, flush: "sync" },
  );
