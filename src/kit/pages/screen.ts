import { topEntry } from "./stack";

/** Scrolls the current page: smoothly with a duration, otherwise at once. */
export function pageScrollTo({ top, duration = 0 }: { top: number; duration?: number }) {
  topEntry()?.scroller?.scrollTo({ top, behavior: duration > 0 ? "smooth" : "instant" });
}

export function setPageTitle(title: string) {
  const page = topEntry();
  if (page) page.title = title;
  document.title = title;
}
