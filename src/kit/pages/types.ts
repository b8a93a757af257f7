import type { Component } from "vue";

/** A page's parameters, exactly as the caller gave them. */
export type Query = Record<string, string>;

export interface PageFailure {
  errMsg: string;
}

export interface PageCall {
  /** The page to open, such as "/pages/x/y", with its parameters after "?" unless they are in `query`. */
  url: string;
  query?: Query;
  success?(): void;
  fail?(failure: PageFailure): void;
}

export interface BackCall {
  delta?: number;
  success?(): void;
  fail?(failure: PageFailure): void;
}

/** A page in the list of all pages. */
export interface PageDefinition {
  /** The page's path, such as "pages/x/y", without a leading slash. */
  path: string;
  title: string;
  pullDownRefresh?: boolean;
  /** Pixels from the end of the page at which `onReachBottom` runs. */
  reachBottomDistance?: number;
}

export interface TabDefinition {
  text: string;
  path: string;
  /** The icon as SVG text. */
  icon: string;
  selectedIcon: string;
}

export type PageLoader = () => Promise<{ default: Component }>;

export interface PageSetup {
  /** All pages. The first one opens when the app starts, unless the address names another. */
  pages: PageDefinition[];
  tabs: TabDefinition[];
  /** Pages that open at once, by their path: their code is loaded with the app. */
  loaded?: Record<string, Component>;
  /** Returns the function that loads the code of a page. */
  loader(path: string): PageLoader;
  /** Component with the title bar, shown while the code of a page is loading and around the error view. */
  frame?: Component;
}

export type HookName =
  | "load"
  | "show"
  | "ready"
  | "hide"
  | "unload"
  | "pullDownRefresh"
  | "reachBottom"
  | "pageScroll"
  | "backPress";

/** An open page, as other code sees it. */
export interface OpenPage {
  readonly route: string;
  readonly options: Query;
  /** What the page gave to `defineExpose`; empty until it is mounted. */
  readonly exposed: Record<string, unknown>;
}

/** A dialog that the page's code has opened and waits for. */
export interface HostedDialog {
  readonly key: number;
  readonly component: Component;
  readonly props: object;
  readonly show: boolean;
  /**
   * Closes the dialog and passes its answer to the page: the event and its value. Without an event there is no answer.
   */
  settle(event?: string, value?: unknown): void;
}
