import type { PageSetup } from "@/kit";
import { pages, tabs } from "./pages";
import PageOpening from "./pages/common/PageOpening.vue";
import Unwritten from "./pages/common/Unwritten.vue";

/** One chunk a page, loaded when it is first opened. */
const written = import.meta.glob<{ default: object }>([
  "./pages/**/*.vue",
  "!./pages/common/**",
  "!./pages/**/components/**",
]);

export const pageSetup: PageSetup = {
  pages,
  tabs,
  loader: (path) => written[`./${path}.vue`],
  unwritten: Unwritten,
  frame: PageOpening,
};
