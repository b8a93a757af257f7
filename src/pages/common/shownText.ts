import { watch, watchPostEffect, type Ref } from "vue";
import { hideToast, isInFront, messages } from "@/kit";

/** A toast that appears later than this after the same text reports another failure, so it must be seen. */
const SAME_MS = 1000;

/** Hides a toast that only repeats a text which has appeared in `element` at the same time. */
export function useShownText(element: Readonly<Ref<Element | null>>, text: () => string | undefined) {
  let shownAt = 0;
  watch(text, () => (shownAt = Date.now()), { immediate: true, flush: "sync" });
  watchPostEffect(() => {
    const isRepeated = Boolean(messages.toast) && messages.toast === text();
    if (isRepeated && Date.now() - shownAt < SAME_MS && isInFront(element.value)) hideToast();
  });
}
