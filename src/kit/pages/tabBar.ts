import { reactive, watch } from "vue";
import { useIsCurrentPage } from "./hooks";

export const tabBarState = reactive({
  /** How many open parts of the current page hide the tab bar. */
  hiders: 0,
  dots: new Set<number>(),
});

export const tabBar = {
  showRedDot: (index: number) => void tabBarState.dots.add(index),
  hideRedDot: (index: number) => void tabBarState.dots.delete(index),
};

/** Hides the tab bar while a part of the page is open, so that the engineer cannot switch tabs. */
export function hideTabBarWhile(isOpen: () => boolean) {
  const isCurrentPage = useIsCurrentPage();
  watch(
    () => isOpen() && isCurrentPage(),
    (isHidden, _before, onCleanup) => {
      if (!isHidden) return;
      tabBarState.hiders += 1;
      onCleanup(() => (tabBarState.hiders -= 1));
    },
    { immediate: true },
  );
}
