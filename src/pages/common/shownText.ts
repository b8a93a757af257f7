import { watch, watchPostEffect, type Ref } from "vue";
import { hideToast, isInFront, messages } from "@/kit";

/** A toast that appears later than this after the same text reports another failure, so it must be seen. */
const SAME_MS = 1000;

/**
 * Hides a toast that only repeats a text which the calling component has begun to show at the same time. `element` is
 * where the text is shown, and `isSeen` returns whether the engineer can see it there.
 */
export function useShownText(
  text: () => string | undefined,
  element: Readonly<Ref<Element | null>>,
  isSeen: (element: Element | null) => boolean = isInFront,
) {
  let shownAt = 0;
  watch(text, () => (shownAt = Date.now()), { immediate: true, flush: "sync" });

  function hideRepeated() {
    const isRepeated = Boolean(messages.toast) && messages.toast === text();
    if (isRepeated && Date.now() - shownAt < SAME_MS && isSeen(element.value)) hideToast();
  }
  // Hide the toast before it appears, or after the next rendering if the text is not on the screen yet.
  watch(() => messages.toast, hideRepeated, { flush: "sync" });
  watchPostEffect(hideRepeated);
}
