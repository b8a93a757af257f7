import { reactive } from "vue";

export const tabBarState = reactive({ hidden: false, dots: new Set<number>() });

export const tabBar = {
  showRedDot: (index: number) => void tabBarState.dots.add(index),
  hideRedDot: (index: number) => void tabBarState.dots.delete(index),
  show: () => void (tabBarState.hidden = false),
  hide: () => void (tabBarState.hidden = true),
};
