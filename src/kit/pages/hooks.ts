import { getCurrentInstance, inject, onBeforeMount, onScopeDispose, watch, type InjectionKey } from "vue";
import { addLayer } from "../layers";
import { mountedEntries, runOwnHooks, topEntry, type PageEntry } from "./stack";
import type { HookName, Query } from "./types";

export const pageKey: InjectionKey<PageEntry> = Symbol("page");

/** Returns the page that contains the calling component. */
export function usePage(): PageEntry {
  const page = getCurrentInstance() ? inject(pageKey, undefined) : undefined;
  if (!page) throw new Error("Page hooks belong into the setup of a page or of a component in it.");
  return page;
}

/**
 * Returns a function that says whether the calling component's page is still the current one, for use after an `await`.
 */
export function useIsCurrentPage(): () => boolean {
  const { key } = usePage();
  return () => key === topEntry()?.key;
}

/**
 * Returns a function that runs an action on the calling component's page: at once if it is the current one, otherwise when
 * the engineer returns to it. The action never runs if the page closes first.
 */
export function useOnceCurrent(): (action: () => unknown) => void {
  const page = usePage();
  const isCurrent = () => page.key === topEntry()?.key;
  return (action) => {
    if (isCurrent()) action();
    else if (!page.closed)
      watch(
        () => page.closed || isCurrent(),
        () => page.closed || action(),
        { once: true },
      );
  };
}

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- typed by the hooks below
function register(name: HookName, hook: (...args: any[]) => unknown) {
  const { hooks } = usePage();
  const set = hooks.get(name) ?? new Set();
  hooks.set(name, set.add(hook));
  onScopeDispose(() => set.delete(hook));
}

/** Runs once, after setup and before the first rendering, with the page's parameters. */
export function onLoad(hook: (query: Query) => unknown) {
  const { options } = usePage();
  onBeforeMount(() => void hook(options));
}
/** Runs when the page opens or becomes visible again: after a page above, the background or a picture preview. */
export const onShow = (hook: () => unknown) => register("show", hook);
/** Runs the `onShow` hooks of the current page again, so that it loads what has changed meanwhile. */
export function showAgain() {
  const page = topEntry();
  if (page?.mounted) runOwnHooks(page, "show");
}
/** Runs once, after the page was first shown. */
export const onReady = (hook: () => unknown) => register("ready", hook);
export const onHide = (hook: () => unknown) => register("hide", hook);
/** Runs when the page is closed, while its child components still exist. */
export const onUnload = (hook: () => unknown) => register("unload", hook);
/** Runs when the engineer pulls the page down. The indicator stays until the returned promise has settled. */
export const onPullDownRefresh = (hook: () => unknown) => register("pullDownRefresh", hook);
export const onReachBottom = (hook: () => unknown) => register("reachBottom", hook);
export const onPageScroll = (hook: (place: { scrollTop: number }) => void) => register("pageScroll", hook);
/** Runs before the page is left by going back. Return true to stay. */
export const onBackPress = (hook: () => boolean | void) => register("backPress", hook);

/** The answers that pages give to the one that has opened them, by name. The app adds them in src/events.ts. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- the kit itself has no answers
export interface PageAnswers {}

/**
 * Receives what is entered on another page for this one, such as a signature. Open that page with the returned function:
 * `askForSignature(() => goOtherPage(...))`. The answers of all other pages are ignored, because they may belong to another
 * order or field. If a page has several fields for the same kind of answer, each needs its own `field`.
 *
 * If the system ends the web view while the other page is open, this page is opened again below it. An answer that comes
 * before the field is on the page waits for it.
 */
export function useAnswer<Name extends keyof PageAnswers>(
  name: Name,
  take: (answer: PageAnswers[Name]) => unknown,
  field = "",
): (open: () => unknown) => void {
  const page = usePage();
  const { questions, answers } = page;
  const question = `${name}/${field}`;
  watch(
    () => !page.isRestoring && answers.has(question),
    (mayTake) => {
      if (!mayTake) return;
      const answer = answers.get(question) as PageAnswers[Name];
      answers.delete(question);
      take(answer);
    },
    { immediate: true, flush: "sync" },
  );
  return (open) => {
    const before = topEntry();
    open();
    const opened = topEntry();
    // A dropped double tap opens nothing.
    if (opened && opened !== before) questions[question] = opened.place;
  };
}

/** Gives an answer of `page` to the page that has opened it and waits for it (see `useAnswer`). */
export function sendAnswer<Name extends keyof PageAnswers>(
  name: Name,
  answer: PageAnswers[Name],
  page: PageEntry,
) {
  for (const { questions, answers } of mountedEntries())
    for (const question of Object.keys(questions))
      if (questions[question] === page.place && question.startsWith(`${name}/`))
        answers.set(question, answer);
}

/**
 * While this part of the page is open, the phone's back key calls `close` instead of leaving the page. Without `close`
 * the key does nothing. The page's own code can still go back.
 */
export function onBackKey(isOpen: () => boolean, close = () => {}) {
  const page = inject(pageKey, undefined);
  const isCurrentPage = () => page?.key === topEntry()?.key;
  watch(
    isOpen,
    (open, _before, onCleanup) => {
      if (open) onCleanup(addLayer({ close, isInSight: isCurrentPage }));
    },
    { immediate: true },
  );
}
