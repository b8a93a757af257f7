import { computed, ref, watch, type ComputedRef, type Ref } from "vue";
import { onHide, onShow } from "@/kit";

/** Share of an element that must be on screen. An element that only touches the edge does not count. */
const SEEN_SHARE = 0.01;

/** Returns whether part of an element is on the screen and its page is the current one. */
export function useIsInSight(element: Readonly<Ref<Element | null>>): ComputedRef<boolean> {
  const isOnScreen = ref(false);
  const isPageInFront = ref(true);
  onShow(() => (isPageInFront.value = true));
  onHide(() => (isPageInFront.value = false));

  watch(element, (found, _before, onCleanup) => {
    if (!found) return;
    const observer = new IntersectionObserver(
      (entries) => (isOnScreen.value = (entries.at(-1)?.intersectionRatio ?? 0) >= SEEN_SHARE),
      { threshold: SEEN_SHARE },
    );
    observer.observe(found);
    onCleanup(() => {
      observer.disconnect();
      isOnScreen.value = false;
    });
  });
  return computed(() => isOnScreen.value && isPageInFront.value);
}
