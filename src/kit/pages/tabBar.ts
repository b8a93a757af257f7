import { reactive } from "vue";

const state = reactive({ hidden: false, dots: new Set<number>() });

export const tabBarState = state;

export const tabBar = {
  showRedDot: (index: number) => void state.dots.add(index),
  hideRedDot: (index: number) => void state.dots.delete(index),
  show: () => void (state.hidden = false),
  hide: () => void (state.hidden = true),
};
