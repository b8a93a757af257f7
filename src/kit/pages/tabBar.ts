import { reactive, watch } from "vue";
import { useIsCurrentPage } from "./hooks";

export const tabBarState = reactive({
  /** How many parts of the page in sight want the bar away. */
  hiders: 0,
  dots: new Set<number>(),
});

export const tabBar = {
  showRedDot: (index: number) => void tabBarState.dots.add(index),
  hideRedDot: (index: number) => void tabBarState.dots.delete(index),
};

/** While this part of the page is open, no other tab can be chosen. */
export function hideTabBarWhile(isOpen: () => boolean) {
  const isOnTop = useIsCurrentPage();
  watch(
    () => isOpen() && isOnTop(),
    (hides, _before, onCleanup) => {
      if (!hides) return;
      tabBarState.hiders += 1;
      onCleanup(() => (tabBarState.hiders -= 1));
    },
    { immediate: true },
  );
}
