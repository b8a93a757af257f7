import { computed, ref, watch, type ComputedRef, type Ref } from "vue";
import { onHide, onShow } from "@/kit";

/** What only touches the screen's edge, such as the panel beside this one, is not in sight. */
const SEEN_SHARE = 0.01;

/** Whether an element can be seen: some of it is on the screen, and its page is in front. */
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
