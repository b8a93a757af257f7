import type { Component } from "vue";
import { isProduction } from "@/config/index.config";
import type { PageSetup } from "@/kit";
import { pages, tabs } from "./pages";
import PageOpening from "./pages/common/PageOpening.vue";
import Unwritten from "./pages/common/Unwritten.vue";
import Launch from "./pages/index/index.vue";

/** One chunk a page, loaded when it is first opened; only the first screen comes with the app itself. */
const written: Record<string, ReturnType<PageSetup["loader"]>> = {
  "./pages/index/index.vue": async () => ({ default: Launch }),
  ...import.meta.glob<{ default: Component }>([
    "./pages/**/*.vue",
    "!./pages/index/index.vue",
    "!./pages/common/**",
    "!./pages/**/components/**",
  ]),
};

/** What an engineer is likely to open next, the likeliest first. */
export const likelyPages = [
  "pages/tabBar/home/home",
  "pages/order/task",
  "pages/order/offerOrderDetail",
  "pages/order/orderOfferPage",
  "pages/order/todoList",
  "pages/order/orderDetail",
  "pages/tabBar/order/order",
  "pages/tabBar/message/myMessage",
  "pages/tabBar/user/user",
];

/** The pages in `pages/test` are made for developers: outside of their builds no link opens them. */
const isForEveryone = ({ path }: { path: string }) => !path.startsWith("pages/test/");

export const pageSetup: PageSetup = {
  pages: isProduction ? pages.filter(isForEveryone) : pages,
  tabs,
  loader: (path) => written[`./${path}.vue`],
  unwritten: Unwritten,
  frame: PageOpening,
};
