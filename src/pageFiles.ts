import type { PageLoader } from "@/kit";

/** The code of each written page. The list grows with the app, so the start does without it. */
export const pageFiles = import.meta.glob<Awaited<ReturnType<PageLoader>>>([
  "./pages/**/*.vue",
  "!./pages/common/**",
  "!./pages/**/components/**",
]);
