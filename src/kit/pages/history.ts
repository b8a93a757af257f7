import { isPhoneApp } from "../phone/platform";
import { browserAddress, readBrowserAddress } from "./address";
import type { Query } from "./types";

/**
 * Keeps the browser's address and history in step with the page stack, so that a reload, a link
 * and the back button do what people expect. The stack leads; this module follows it.
 */
interface MirroredPage {
  readonly key: number;
  readonly route: string;
  readonly options: Query;
}

interface Stack {
  pages(): MirroredPage[];
  /** Asks the page on top. */
  mayLeave(): boolean;
  goBack(delta: number): void;
  open(route: string, query: Query): void;
  /** Opens the page with nothing below it. */
  openAlone(route: string, query: Query): void;
}

/** What we leave in the browser's history; `run` tells entries of an earlier load of the app. */
interface Mark {
  run: string;
  key: number;
  index: number;
  /**
   * A second place of the lowest page, below it: the way back meets it first, so that a dialog closes before anybody
   * leaves the app.
   */
  isFloor?: boolean;
  hasFloor?: boolean;
}

const run = `${Date.now()}-${Math.random()}`;
let base = "/";
let stack: Stack;
/** The pages that stand in the history, lowest first, with their place in it and its length at that time. */
let mirrored: { key: number; index: number; length: number }[] = [];
let index = 0;
/** The page now being opened already has its place in the history. */
let adopting = false;
let moving = false;
let queue = Promise.resolve();

/** The phone app hears of its back key without, and inside a web view the way back is the app's around it. */
const mayHaveFloor = () => !isPhoneApp && window.parent === window;

const markOf = (state: unknown) =>
  state && typeof state === "object" && "index" in state ? (state as Mark) : undefined;

export const current = () => readBrowserAddress(base, location.pathname, location.search);

const place = () => markOf(history.state)?.index ?? index;

/** Moves through the history and waits until the browser has arrived. */
async function move(steps: number): Promise<void> {
  const goal = place() + steps;
  moving = true;
  // What somebody opened inside a web view stands in the history too, at the place of the page around it.
  for (let tries = 0; place() !== goal && tries < 20; tries += 1) await go(goal - place());
  moving = false;
}

function go(steps: number): Promise<void> {
  return new Promise((resolve) => {
    const arrived = () => {
      clearTimeout(timer);
      window.removeEventListener("popstate", arrived);
      resolve();
    };
    // A step inside a web view tells nobody.
    const timer = setTimeout(arrived, 500);
    window.addEventListener("popstate", arrived);
    history.go(steps);
  });
}

function write(how: "pushState" | "replaceState", page: MirroredPage) {
  const before = markOf(history.state);
  const hasFloor = how === "pushState" ? before?.isFloor : before?.hasFloor;
  const mark: Mark = { run, key: page.key, index, hasFloor };
  history[how](mark, "", browserAddress(base, page.route, page.options));
  mirrored.push({ key: page.key, index, length: history.length });
}

async function follow(pages: MirroredPage[], adopt: boolean) {
  const same = pages.findIndex((page, at) => mirrored[at]?.key !== page.key);
  const kept = same < 0 ? pages.length : same;
  if (kept === pages.length && kept === mirrored.length) return;
  // The lowest place we no longer need is used again for the page that takes it, unless a web view has
  // opened pages there: the way back would lead through them.
  const reused = mirrored[kept];
  const isCrowded = kept > 0 && reused !== undefined && history.length > reused.length;
  const last = isCrowded ? kept : Math.min(pages.length, mirrored.length);
  const target = mirrored[last - 1]?.index ?? index;
  if (!adopt && target < index) {
    await move(target - index);
    index = target;
  }
  const needsFloor = mayHaveFloor() && !mirrored.length && !adopt && !markOf(history.state)?.hasFloor;
  if (needsFloor) {
    const floor: Mark = { run, key: pages[0].key, index, isFloor: true };
    history.replaceState(floor, "");
  }
  let free = !needsFloor && (adopt || (mirrored.length > kept && !isCrowded) || mirrored.length === 0);
  mirrored = mirrored.slice(0, kept);
  for (const page of pages.slice(kept)) {
    if (!free) index += 1;
    write(free ? "replaceState" : "pushState", page);
    free = false;
  }
}

/** Brings the history in step with the open pages. */
export function mirror(pages: MirroredPage[]) {
  const adopt = adopting;
  queue = queue.then(() => follow(pages, adopt)).catch(reportError);
}

/** The person used the browser's (or the phone's) back or forward. */
async function pressed(mark: Mark | undefined) {
  if (!mark) return;
  const named = current();
  const steps = mark.index - index;
  // In line: a dialog that the press has closed may leave the page at once.
  const stay = () =>
    (queue = queue.then(async () => {
      await move(-steps);
      index = mark.index - steps;
    }));
  index = mark.index;
  const pages = stack.pages();
  if (mark.isFloor && steps < 0 && pages.length === 1) {
    if (!stack.mayLeave()) return stay();
    return history.back();
  }
  const at = mark.run === run ? pages.findIndex((page) => page.key === mark.key) : -1;
  if (at < 0) {
    if (steps < 0 && !stack.mayLeave()) return stay();
    adopting = true;
    if (steps > 0) stack.open(named.route, named.query);
    else {
      mirrored = [];
      stack.openAlone(named.route, named.query);
    }
    adopting = false;
    return;
  }
  if (at === pages.length - 1) return;
  stack.goBack(pages.length - 1 - at);
  if (stack.pages().length === pages.length) await stay();
}

export function start(basePath: string, pages: Stack) {
  base = basePath;
  stack = pages;
  index = markOf(history.state)?.index ?? 0;
  window.addEventListener("popstate", (event) => {
    if (!moving) void pressed(markOf(event.state));
  });
}
