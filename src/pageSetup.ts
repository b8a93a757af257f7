import { isProduction } from "@/config/index.config";
import type { PageLoader, PageSetup } from "@/kit";
import { pages, tabs } from "./pages";
import PageOpening from "./pages/common/PageOpening.vue";
import Launch from "./pages/index/index.vue";
import Home from "./pages/tabBar/home/home.vue";

/** The pages used most, which load without waiting for the table of all pages. */
const mostUsed: Record<string, PageLoader> = {
  "pages/tabBar/order/order": () => import("./pages/tabBar/order/order.vue"),
  "pages/tabBar/message/myMessage": () => import("./pages/tabBar/message/myMessage.vue"),
  "pages/tabBar/user/user": () => import("./pages/tabBar/user/user.vue"),
  "pages/order/task": () => import("./pages/order/task.vue"),
  "pages/order/todoList": () => import("./pages/order/todoList.vue"),
  "pages/order/orderDetail": () => import("./pages/order/orderDetail.vue"),
};

/** Loads the code of a page when it is first opened. */
async function readPage(path: string) {
  const { pageFiles } = await import("./pageFiles");
  return (pageFiles[`./${path}.vue`] ?? (() => import("./pages/common/Unwritten.vue")))();
}

/**
 * Whether a page is for engineers too. Those in `pages/test` are for developers and cannot be opened in production
 * builds.
 */
const isForEveryone = ({ path }: { path: string }) => !path.startsWith("pages/test/");

export const pageSetup: PageSetup = {
  pages: isProduction ? pages.filter(isForEveryone) : pages,
  tabs,
  loaded: { "pages/index/index": Launch, "pages/tabBar/home/home": Home },
  loader: (path) => mostUsed[path] ?? (() => readPage(path)),
  frame: PageOpening,
};
