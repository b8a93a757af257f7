import type { Component } from "vue";

/** A page's parameters: texts, exactly as the caller gave them. */
export type Query = Record<string, string>;

export interface PageFailure {
  errMsg: string;
}

export interface PageCall {
  /** "/pages/x/y", with the parameters after "?" unless `query` brings them. */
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

/** One row of the page table. */
export interface PageDefinition {
  /** Without a leading slash. */
  path: string;
  title: string;
  pullDownRefresh?: boolean;
  /** In pixels. */
  reachBottomDistance?: number;
}

export interface TabDefinition {
  text: string;
  path: string;
  icon: string;
  selectedIcon: string;
}

export type PageLoader = () => Promise<{ default: Component }>;

export interface PageSetup {
  /** The first one opens when the app starts. */
  pages: PageDefinition[];
  tabs: TabDefinition[];
  /** How the page at a path is loaded. */
  loader(path: string): PageLoader;
  /** The frame of a page whose code is still on its way, or could not be had; it gets the page's `title`. */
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

/** What others may see of an open page. */
export interface OpenPage {
  readonly route: string;
  readonly options: Query;
  /** What the page gave to `defineExpose`; empty until it is mounted. */
  readonly exposed: Record<string, unknown>;
}

/** A dialog that a page shows because its code asked something. */
export interface HostedDialog {
  readonly key: number;
  readonly component: Component;
  readonly props: object;
  readonly show: boolean;
  /** Ends the question; without an event it was left open. */
  settle(event?: string, value?: unknown): void;
}
