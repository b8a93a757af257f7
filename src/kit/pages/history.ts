// Keeps the browser's address and history in line with the open pages, so that reload, links and the back button work.
// The page stack decides, and this module follows it.

import { isPhoneApp } from "../phone/platform";
import { browserAddress, readBrowserAddress } from "./address";
import { nextPaint } from "../timing";
import type { Query } from "./types";

interface MirroredPage {
  readonly key: number;
  readonly route: string;
  readonly options: Query;
  readonly place: number;
  readonly questions: Record<string, number>;
}

/** A page that waits for an answer of the page above it, and the names of its questions (see `useAnswer`). */
interface AskingPage {
  route: string;
  options: Query;
  questions: string[];
}

/** The page of a history entry, and the pages below it that wait for its answer, lowest first. */
export interface PageOfEntry {
  route: string;
  query: Query;
  asking: AskingPage[];
}

interface Stack {
  pages(): MirroredPage[];
  /** Returns whether the current page may be left. */
  mayLeave(): boolean;
  goBack(delta: number): void;
  open(page: PageOfEntry): void;
  /** Closes all pages and opens this one, above those that wait for its answer. */
  openAgain(page: PageOfEntry): void;
}

/** The state of a history entry. Entries from before a reload have another `run`. */
interface Mark {
  run: string;
  key: number;
  index: number;
  /**
   * An extra history entry below the first page. Going back reaches it first, so the app can close a dialog instead of
   * leaving.
   */
  isFloor?: boolean;
  /** Whether the history entry below this one is the extra entry (`isFloor`). */
  hasFloor?: boolean;
  asking?: AskingPage[];
}

const run = `${Date.now()}-${Math.random()}`;
let base = "/";
let stack: Stack;
/**
 * The pages with a history entry, lowest first: their entry's index, and the length of the history when it was written.
 */
let mirrored: { key: number; index: number; length: number }[] = [];
let index = 0;
/** True while a page is opened by the browser's back or forward button: it already has a history entry. */
let adopting = false;
let moving = false;
let queue = Promise.resolve();

/**
 * Returns whether the extra entry is needed. The phone app gets an event for its back key, and in a web view the host
 * handles going back.
 */
const mayHaveFloor = () => !isPhoneApp && window.parent === window;

const markOf = (state: unknown) =>
  state && typeof state === "object" && "index" in state ? (state as Mark) : undefined;

export const current = (): PageOfEntry => ({
  ...readBrowserAddress(base, location.pathname, location.search),
  asking: markOf(history.state)?.asking ?? [],
});

/** Returns the pages below the last of `pages` that wait for its answer. */
function askingBelow(pages: MirroredPage[]): AskingPage[] {
  const [below, page] = pages.slice(-2);
  if (!page) return [];
  const questions = Object.keys(below.questions).filter((name) => below.questions[name] === page.place);
  const { route, options } = below;
  return questions.length ? [...askingBelow(pages.slice(0, -1)), { route, options, questions }] : [];
}

const currentIndex = () => markOf(history.state)?.index ?? index;

/** Moves through the history and waits until the browser has arrived. */
async function move(steps: number): Promise<void> {
  const goal = currentIndex() + steps;
  moving = true;
  // Pages opened inside a web view have history entries too, with the same index, so this can take several steps.
  for (let tries = 0; currentIndex() !== goal && tries < 20; tries += 1) await go(goal - currentIndex());
  moving = false;
}

function go(steps: number): Promise<void> {
  return new Promise((resolve) => {
    const arrived = () => {
      clearTimeout(timer);
      window.removeEventListener("popstate", arrived);
      resolve();
    };
    // Stop waiting after a while, because a step inside a web view does not raise `popstate` here.
    const timer = setTimeout(arrived, 500);
    window.addEventListener("popstate", arrived);
    history.go(steps);
  });
}

/** Writes the history entry of the last of `pages`. */
function write(how: "pushState" | "replaceState", pages: MirroredPage[]) {
  const page = pages[pages.length - 1];
  const before = markOf(history.state);
  const hasFloor = how === "pushState" ? before?.isFloor : before?.hasFloor;
  const mark: Mark = { run, key: page.key, index, hasFloor, asking: askingBelow(pages) };
  history[how](mark, "", browserAddress(base, page.route, page.options));
  mirrored.push({ key: page.key, index, length: history.length });
}

async function follow(pages: MirroredPage[], isAdopted: boolean) {
  // Several pages only open together when they are opened again after a reload. Those below the top one still have their
  // history entries.
  const areOpenedAgain = !mirrored.length && pages.length > 1;
  const adopt = isAdopted || areOpenedAgain;
  if (areOpenedAgain) {
    const lowest = index - pages.length + 1;
    mirrored = pages.slice(0, -1).map(({ key }, at) => ({ key, index: lowest + at, length: history.length }));
  }
  const same = pages.findIndex((page, at) => mirrored[at]?.key !== page.key);
  const kept = same < 0 ? pages.length : same;
  if (kept === pages.length && kept === mirrored.length) return;
  // Reuse the entry of the lowest closed page for the new one, unless a web view has added entries there: going back
  // would lead through them.
  const reused = mirrored[kept];
  const hasForeignEntries = kept > 0 && reused !== undefined && history.length > reused.length;
  const last = hasForeignEntries ? kept : Math.min(pages.length, mirrored.length);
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
  let free =
    !needsFloor && (adopt || (mirrored.length > kept && !hasForeignEntries) || mirrored.length === 0);
  mirrored = mirrored.slice(0, kept);
  for (let count = kept + 1; count <= pages.length; count += 1) {
    if (!free) index += 1;
    write(free ? "replaceState" : "pushState", pages.slice(0, count));
    free = false;
  }
}

/** How often the browser's back and forward buttons have opened a page. */
let adoptions = 0;

/** Changes the browser's history so that it has one entry for each open page, once the new page is visible. */
export function mirror(pages: MirroredPage[]) {
  const adopt = adopting;
  if (adopt) adoptions += 1;
  const count = adoptions;
  queue = queue
    .then(nextPaint)
    // If a button has opened another page meanwhile, following the former pages would take the browser away from it.
    .then(() => (count === adoptions ? follow(pages, adopt) : undefined))
    .catch(reportError);
}

/** Handles the back or forward button of the browser or phone. */
async function handlePopState(mark: Mark | undefined) {
  if (!mark) return;
  const target = current();
  const steps = mark.index - index;
  // Undoes the button's step in the browser's history, because the current page stays open. Waits for other history
  // changes: if the button closed a dialog, the page may have opened another page in response.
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
  // Pages that were opened again below another one still have their entries from before the reload.
  const key = mark.run === run ? mark.key : mirrored.find((entry) => entry.index === mark.index)?.key;
  const at = pages.findIndex((page) => page.key === key);
  if (at < 0) {
    if (steps < 0 && !stack.mayLeave()) return stay();
    adopting = true;
    if (steps > 0) stack.open(target);
    else {
      mirrored = [];
      stack.openAgain(target);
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
    if (!moving) void handlePopState(markOf(event.state));
  });
}
