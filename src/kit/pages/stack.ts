import { markRaw, nextTick, reactive, shallowReactive } from "vue";
import { closeTopLayer, ignoreTapsBriefly } from "../layers";
import { parsePageUrl } from "./address";
import * as history from "./history";
import type {
  BackCall,
  HookName,
  HostedDialog,
  OpenPage,
  PageCall,
  PageDefinition,
  PageSetup,
  Query,
} from "./types";

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- each hook has its own arguments, which hooks.ts types
type Hook = (...args: any[]) => unknown;

/** An open page. All open pages stay mounted; only the top one is shown. */
export interface PageEntry extends OpenPage {
  readonly key: number;
  readonly definition: PageDefinition;
  readonly isTab: boolean;
  /** Key of the page that was first opened here. A page that replaces another one by `redirectTo` keeps its place. */
  readonly place: number;
  /** What this page has asked of pages above it: the `place` of the page that answers, by the name of the question. */
  readonly questions: Record<string, number>;
  /** Answers by the name of their question, until the field that has asked takes them (see `useAnswer`). */
  readonly answers: Map<string, unknown>;
  /** While this is true, `answers` wait: the page is still restoring its entries, which would replace them. */
  isRestoring: boolean;
  readonly hooks: Map<HookName, Set<Hook>>;
  title: string;
  exposed: Record<string, unknown>;
  mounted: boolean;
  /** Whether the page was closed. */
  closed: boolean;
  /** Whether the page was closed by going back from it, and not together with pages above or by opening a tab. */
  wasLeft: boolean;
  /** Open dialogs that the page's code waits for. */
  readonly dialogs: HostedDialog[];
  /** The parts of the page that could not be updated: how to reload each, and why it failed. */
  readonly outdated: Map<() => unknown, string>;
  scroller?: HTMLElement;
  /** The page stays on the screen until this time (`performance.now()`), even if it is closed earlier. */
  staysUntil: number;
}

let setup: PageSetup = { pages: [], tabs: [], loader: () => async () => ({ default: {} }) };
let lastKey = 0;
/** The page whose `show` hooks ran last, until its `hide` hooks have run. */
let shown: PageEntry | undefined;
let appInFront = true;
/** Number of full-screen layers above the page, such as a picture preview. */
let covers = 0;

const stack = reactive({
  /** Tabs that were opened. They stay open until `reLaunch`, or until `redirectTo` replaces the current one. */
  tabs: [] as PageEntry[],
  currentTab: undefined as PageEntry | undefined,
  above: [] as PageEntry[],
  /** Closed pages that stay on the screen for a moment (`staysUntil`), while the next page is built below them. */
  leaving: [] as PageEntry[],
});

/** Returns all pages that are mounted, the top one last. */
export const mountedEntries = (): PageEntry[] =>
  [...stack.tabs, ...stack.above, ...stack.leaving] as PageEntry[];
const visibleStack = (): PageEntry[] =>
  (stack.currentTab ? [stack.currentTab, ...stack.above] : [...stack.above]) as PageEntry[];
export const topEntry = (): PageEntry | undefined => visibleStack().at(-1);
export const pageSetup = () => setup;

/** Returns the open pages, the current one last. */
export const getCurrentPages = (): OpenPage[] => visibleStack();

const appHooks = new Map<HookName, Set<Hook>>();

/** Adds hooks that run for every page, before its own. */
export function addPageHooks(
  hooks: Partial<Record<"load" | "show" | "hide" | "unload", (page: OpenPage) => void>>,
) {
  for (const [name, hook] of Object.entries(hooks)) {
    const set = appHooks.get(name as HookName) ?? new Set();
    appHooks.set(name as HookName, set.add(hook));
  }
}

/** Runs all hooks, also if one of them throws, and returns their results. Errors are reported. */
const runAll = (hooks: Iterable<Hook> = [], args: unknown[]): unknown[] =>
  [...hooks].flatMap((hook) => {
    try {
      return [hook(...args)];
    } catch (error) {
      reportError(error);
      return [];
    }
  });

/** Runs a page's own hooks, without those of `addPageHooks`. */
export const runOwnHooks = (page: PageEntry, name: HookName, ...args: unknown[]): unknown[] =>
  runAll(page.hooks.get(name), args);

export const runHooks = (page: PageEntry, name: HookName, ...args: unknown[]): unknown[] => [
  ...runAll(appHooks.get(name), [page]),
  ...runOwnHooks(page, name, ...args),
];

/** Runs the `hide` and `show` hooks if another page, or none, is visible now. Call it after every change. */
export function updateShownPage() {
  const top = topEntry();
  const next = appInFront && covers === 0 && top?.mounted ? top : undefined;
  if (next === shown) return;
  const before = shown;
  shown = next;
  if (before) runHooks(before, "hide");
  if (next) runHooks(next, "show");
}

export function setAppInFront(inFront: boolean) {
  appInFront = inFront;
  updateShownPage();
}

/** Reports that a full-screen layer has covered the page, or was closed. */
export function notifyCover(covered: boolean) {
  covers = Math.max(0, covers + (covered ? 1 : -1));
  updateShownPage();
}

function makeEntry(definition: PageDefinition, options: Query, place?: number): PageEntry {
  lastKey += 1;
  return shallowReactive({
    key: lastKey,
    definition: markRaw(definition),
    route: definition.path,
    options: markRaw({ ...options }),
    isTab: setup.tabs.some((tab) => tab.path === definition.path),
    place: place ?? lastKey,
    questions: markRaw({}),
    answers: shallowReactive(new Map<string, unknown>()),
    isRestoring: false,
    hooks: markRaw(new Map<HookName, Set<Hook>>()),
    title: definition.title,
    exposed: {},
    mounted: false,
    closed: false,
    wasLeft: false,
    dialogs: shallowReactive([]),
    outdated: shallowReactive(new Map<() => unknown, string>()),
    staysUntil: 0,
  });
}

const closeListeners = new Set<(key: number) => void>();
/** Calls `listener` with the key of each closed page, after the page's own hooks. */
export const onPageClosed = (listener: (key: number) => void) => void closeListeners.add(listener);

const openListeners = new Set<() => void>();
/** Calls `listener` whenever a page opens above the current one or replaces it. */
export const onPageOpened = (listener: () => void) => void openListeners.add(listener);

function unload(page: PageEntry) {
  if (shown === page) shown = undefined;
  if (page.mounted) runHooks(page, "unload");
  page.closed = true;
  for (const dialog of page.dialogs) dialog.settle();
  for (const listener of closeListeners) listener(page.key);
  const rest = page.staysUntil - performance.now();
  if (rest <= 0) return;
  stack.leaving.push(page);
  setTimeout(() => {
    stack.leaving = stack.leaving.filter(({ key }) => key !== page.key);
    ignoreTapsBriefly();
  }, rest);
}

function closeAbove(keep: number) {
  while (stack.above.length > keep) {
    const page = stack.above.at(-1) as PageEntry;
    unload(page);
    stack.above.pop();
  }
}

function openTab(definition: PageDefinition, options: Query) {
  const open = stack.tabs.find((tab) => tab.route === definition.path);
  const tab = open ?? makeEntry(definition, options);
  if (!open) stack.tabs.push(tab);
  stack.currentTab = tab;
}

function closeTabs() {
  for (const tab of stack.tabs as PageEntry[]) unload(tab);
  stack.tabs = [];
  stack.currentTab = undefined;
}

function closeTop() {
  if (stack.above.length > 0) return closeAbove(stack.above.length - 1);
  const tab = stack.currentTab as PageEntry | undefined;
  if (!tab) return;
  unload(tab);
  stack.tabs = stack.tabs.filter((open) => open.key !== tab.key);
  stack.currentTab = undefined;
}

const definitionOf = (route: string) => setup.pages.find(({ path }) => path === route);

type Operation = "navigateTo" | "redirectTo" | "reLaunch" | "switchTab";

function forward(operation: Operation, call: PageCall) {
  const parsed = parsePageUrl(call.url);
  const options = call.query ?? parsed.query;
  const definition = definitionOf(parsed.route);
  const isTab = setup.tabs.some((tab) => tab.path === parsed.route);
  if (!definition || (operation === "switchTab" && !isTab)) {
    call.fail?.({ errMsg: `${operation}:fail page "${parsed.route}" is not found` });
    return;
  }
  const place = operation === "redirectTo" ? topEntry()?.place : undefined;
  if (operation === "reLaunch") {
    closeAbove(0);
    closeTabs();
  } else if (isTab) {
    // Close all pages above the tabs: every operation that opens a tab switches to it instead of opening it on top.
    closeAbove(0);
  } else if (operation === "redirectTo") {
    closeTop();
  }
  if (isTab) openTab(definition, options);
  else stack.above.push(makeEntry(definition, options, place));
  for (const listener of openListeners) listener();
  updateShownPage();
  history.mirror(visibleStack());
  if (call.success) void nextTick(call.success);
}

/** Runs the `backPress` hooks of the current page and returns whether it may be left. */
export function mayLeave(): boolean {
  const top = topEntry();
  return !top || !runHooks(top, "backPress").includes(true);
}

function back(call: BackCall = {}) {
  const closable = stack.above.length - (stack.currentTab ? 0 : 1);
  if (closable < 1) {
    call.fail?.({ errMsg: "navigateBack:fail there is no page below" });
    return;
  }
  if (!mayLeave()) {
    call.fail?.({ errMsg: "navigateBack:fail the page stays" });
    return;
  }
  const top = topEntry();
  if (top) top.wasLeft = true;
  closeAbove(stack.above.length - Math.min(Math.max(1, Number(call.delta) || 1), closable));
  updateShownPage();
  history.mirror(visibleStack());
  if (call.success) void nextTick(call.success);
}

/**
 * Opens the current page again in its place, with the same parameters, so that it loads everything. Messages on the screen
 * stay.
 */
export function restartPage() {
  const page = topEntry();
  if (!page) return;
  const { definition, options, place } = page;
  const next = makeEntry(definition, options, place);
  unload(page);
  const replace = (entry: PageEntry) => (entry.key === page.key ? next : entry);
  stack.above = (stack.above as PageEntry[]).map(replace);
  stack.tabs = (stack.tabs as PageEntry[]).map(replace);
  if (page.isTab) stack.currentTab = next;
  updateShownPage();
  history.mirror(visibleStack());
}

/** Opens and closes pages. Always call the functions on this object, because the analytics replace them. */
export const navigation = {
  navigateTo: (call: PageCall) => forward("navigateTo", call),
  redirectTo: (call: PageCall) => forward("redirectTo", call),
  reLaunch: (call: PageCall) => forward("reLaunch", call),
  switchTab: (call: PageCall) => forward("switchTab", call),
  navigateBack: (call?: BackCall) => back(call),
};

/**
 * Closes all pages and opens this one. The pages that wait for its answer are opened again below it: after the system has
 * ended the web view, such as during a call, the browser only knows the page that was on top.
 */
function openAgain({ route, query, asking }: history.PageOfEntry) {
  const below = asking.flatMap((page) => {
    const definition = definitionOf(page.route);
    return definition ? makeEntry(definition, page.options) : [];
  });
  if (!below.length || below.length < asking.length) return forward("reLaunch", { url: `/${route}`, query });
  closeAbove(0);
  closeTabs();
  stack.above = below;
  forward("navigateTo", { url: `/${route}`, query });
  asking.forEach(({ questions }, at) => waitFor(visibleStack()[at + 1], below[at], questions));
}

/** Lets `asking` wait for these answers of the page above it. */
function waitFor(above: PageEntry, asking: PageEntry, questions: string[]) {
  for (const name of questions) asking.questions[name] = above.place;
}

/** Opens a page above the current one after the browser's forward button. */
function openForward({ route, query, asking }: history.PageOfEntry) {
  const below = topEntry();
  forward("navigateTo", { url: `/${route}`, query });
  const [top, asked] = [topEntry(), asking.at(-1)];
  if (top && below && asked?.route === below.route) waitFor(top, below, asked.questions);
}

/** Opens the page in the browser's address. If there is no such page, opens the first one with the same parameters. */
export function startPages(pages: PageSetup, base: string) {
  setup = pages;
  history.start(base, {
    pages: visibleStack,
    // Going back first closes a dialog or picture above the pages.
    mayLeave: () => !closeTopLayer() && mayLeave(),
    goBack: (delta) => {
      if (!closeTopLayer()) navigation.navigateBack({ delta });
    },
    open: openForward,
    openAgain,
  });
  const page = history.current();
  openAgain(definitionOf(page.route) ? page : { ...page, route: setup.pages[0]?.path, asking: [] });
}
