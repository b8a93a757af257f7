import { isProduction } from "@/config/index.config";
import type { PageLoader, PageSetup } from "@/kit";
import { pages, tabs } from "./pages";
import PageOpening from "./pages/common/PageOpening.vue";
import Launch from "./pages/index/index.vue";

/** The first screen comes with the app itself; those that mostly follow wait for no list of all pages. */
const startRoad: Record<string, PageLoader> = {
  "pages/index/index": async () => ({ default: Launch }),
  "pages/tabBar/home/home": () => import("./pages/tabBar/home/home.vue"),
  "pages/order/task": () => import("./pages/order/task.vue"),
};

/** Loaded when it is first opened. */
async function readPage(path: string) {
  const { pageFiles } = await import("./pageFiles");
  return (pageFiles[`./${path}.vue`] ?? (() => import("./pages/common/Unwritten.vue")))();
}

/** The pages in `pages/test` are made for developers: outside of their builds no link opens them. */
const isForEveryone = ({ path }: { path: string }) => !path.startsWith("pages/test/");

export const pageSetup: PageSetup = {
  pages: isProduction ? pages.filter(isForEveryone) : pages,
  tabs,
  loader: (path) => startRoad[path] ?? (() => readPage(path)),
  frame: PageOpening,
};
