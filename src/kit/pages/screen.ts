import { uncoverPages } from "../layers";
import { onPageOpened, topEntry } from "./stack";

onPageOpened(uncoverPages);

/** Scrolls the current page: smoothly with a duration, otherwise at once. */
export function pageScrollTo({ top, duration = 0 }: { top: number; duration?: number }) {
  topEntry()?.scroller?.scrollTo({ top, behavior: duration > 0 ? "smooth" : "instant" });
}

/** Returns whether the middle of an element can be seen: no other page, tab, dialog or mask covers it. */
export function isInFront(element: Element | null): boolean {
  if (!element) return false;
  const { left, top, width, height } = element.getBoundingClientRect();
  return element.contains(document.elementFromPoint(left + width / 2, top + height / 2));
}

/** Returns whether an open dialog covers an element, which may be outside of the screen. */
export const isBehindDialog = (element: Element | null): boolean =>
  [...document.querySelectorAll("[aria-modal]")].some(
    (dialog) =>
      dialog.getClientRects().length > 0 &&
      getComputedStyle(dialog).visibility !== "hidden" &&
      !dialog.contains(element),
  );

export function setPageTitle(title: string) {
  const page = topEntry();
  if (page) page.title = title;
  document.title = title;
}
