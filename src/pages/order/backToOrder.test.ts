/*
 * Checks which pages `backToOrder` leaves open, using the kit's real page stack. `open` registers
 * the pages, starts on the home tab and pushes the pages of a case one by one; the test then goes
 * back and compares the rest of the stack with the start of the list.
 */
import { expect, test } from "vitest";
import { $mRouter } from "@/common/router";
import { getCurrentPages, navigation, startPages } from "@/kit";
import { backToOrder } from "./backToOrder";

const HOME = "pages/tabBar/home/home";
const ORDER = "pages/order/";

/** Opens pages above the home tab: the name of each with the number of its order. */
function open(names: string[]) {
  const pages = ["orderDetail", "todoList", "orderVerification", "orderVerificationFinish"];
  startPages(
    {
      pages: [HOME, ...pages.map((name) => ORDER + name)].map((path) => ({ path, title: "" })),
      tabs: [{ path: HOME, text: "", icon: "", selectedIcon: "" }],
      loader: () => async () => ({ default: {} }),
    },
    "/",
  );
  $mRouter.beforeEach((call, { route }) => navigation[call]({ url: route?.path ?? "" }));
  for (const name of names) {
    const [page, orderNo] = name.split(" ");
    navigation.navigateTo({ url: `/${ORDER}${page}`, query: orderNo ? { orderNo } : {} });
  }
}

const stepsOf = (orderNo: string) => [`orderVerification ${orderNo}`, `orderVerificationFinish ${orderNo}`];

// The number says how many of the named pages stay open above home. In the fourth case the current
// order is B: its two pages are left, and A's form stops the way back because its order number
// differs, so 2 remain.
test.each<[string, string[], number]>([
  ["to the order's page", ["orderDetail A", ...stepsOf("A")], 1],
  ["to the list opened after the order's page", ["orderDetail A", "todoList", ...stepsOf("A")], 2],
  ["to the order's page opened from the list", ["todoList", "orderDetail A", ...stepsOf("A")], 2],
  ["to another order's form", ["orderDetail A", "orderVerification A", ...stepsOf("B")], 2],
  ["home if nothing else is open", stepsOf("A"), 0],
])("goes back %s", (_, names, left) => {
  open(names);
  backToOrder();
  const shown = getCurrentPages().map(({ route, options }) =>
    [route.replace(ORDER, ""), options.orderNo].filter(Boolean).join(" "),
  );
  expect(shown).toEqual([HOME, ...names.slice(0, left)]);
});
