import type { PageLoader } from "@/kit";

/** Loads the code of a page, by its path. The list grows with the app, so it is not part of the first file. */
export const pageFiles = import.meta.glob<Awaited<ReturnType<PageLoader>>>([
  "./pages/**/*.vue",
  "!./pages/common/**",
  "!./pages/**/components/**",
]);
