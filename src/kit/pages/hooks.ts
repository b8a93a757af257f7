import { getCurrentInstance, inject, onBeforeMount, onScopeDispose, watch, type InjectionKey } from "vue";
import { addLayer } from "../layers";
import { runOwnHooks, topEntry, type PageEntry } from "./stack";
import type { HookName, Query } from "./types";

export const pageKey: InjectionKey<PageEntry> = Symbol("page");

/** The page in which the calling component lives. */
export function usePage(): PageEntry {
  const page = getCurrentInstance() ? inject(pageKey, undefined) : undefined;
  if (!page) throw new Error("Page hooks belong into the setup of a page or of a component in it.");
  return page;
}

/** Asks whether the calling component's page is in sight: who waited for an answer may have left it. */
export function useIsCurrentPage(): () => boolean {
  const { key } = usePage();
  return () => key === topEntry()?.key;
}

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- typed by the hooks below
function register(name: HookName, hook: (...args: any[]) => unknown) {
  const { hooks } = usePage();
  const set = hooks.get(name) ?? new Set();
  hooks.set(name, set.add(hook));
  onScopeDispose(() => set.delete(hook));
}

/** Once, after setup and before the first drawing, with the page's parameters. */
export function onLoad(hook: (query: Query) => unknown) {
  const { options } = usePage();
  onBeforeMount(() => void hook(options));
}
/** On opening, on the return from a page above, when the app comes to the front, when a preview closes. */
export const onShow = (hook: () => unknown) => register("show", hook);
/** Runs the `onShow` hooks of the current page again, so that it loads what has changed meanwhile. */
export function showAgain() {
  const page = topEntry();
  if (page?.mounted) runOwnHooks(page, "show");
}
/** Once, after the first show. */
export const onReady = (hook: () => unknown) => register("ready", hook);
export const onHide = (hook: () => unknown) => register("hide", hook);
/** Runs while the page's children still exist. */
export const onUnload = (hook: () => unknown) => register("unload", hook);
/** The pull-down indicator stays until the promise ends. */
export const onPullDownRefresh = (hook: () => unknown) => register("pullDownRefresh", hook);
export const onReachBottom = (hook: () => unknown) => register("reachBottom", hook);
export const onPageScroll = (hook: (place: { scrollTop: number }) => void) => register("pageScroll", hook);
/** Asked on every way back; true keeps the page. */
export const onBackPress = (hook: () => boolean | void) => register("backPress", hook);

/**
 * While this part of the page is open, the phone's back key closes it instead of leaving the page.
 * Ways back that the page takes by itself are not held up. Without `close` the key does nothing.
 */
export function onBackKey(isOpen: () => boolean, close = () => {}) {
  const page = inject(pageKey, undefined);
  const isInSight = () => page?.key === topEntry()?.key;
  watch(
    isOpen,
    (open, _before, onCleanup) => {
      if (open) onCleanup(addLayer(close, isInSight));
    },
    { immediate: true },
  );
}
