export { default as PageStack } from "./PageStack.vue";
export { fetchAhead, fetchPictures } from "./code";
export { askOnTop, useDialogs } from "./dialogs";
export {
  onBackKey,
  onBackPress,
  onHide,
  onLoad,
  onPageScroll,
  onPullDownRefresh,
  onReachBottom,
  onReady,
  onShow,
  onUnload,
  sendAnswer,
  showAgain,
  useAnswer,
  useIsCurrentPage,
  useOnceCurrent,
  usePage,
} from "./hooks";
export { useIsOutdated, useOutdatedNotice } from "./outdated";
export { isBehindDialog, isInFront, pageScrollTo, setPageTitle } from "./screen";
export { addPageHooks, getCurrentPages, navigation, notifyCover, restartPage, startPages } from "./stack";
export type { PageEntry } from "./stack";
export { hideTabBarWhile, tabBar } from "./tabBar";
export type { PageDefinition, PageLoader, PageSetup, Query, TabDefinition } from "./types";
