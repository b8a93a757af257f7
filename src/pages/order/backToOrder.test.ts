import { expect, test, vi } from "vitest";
import { pagesAboveOrder } from "./backToOrder";

vi.mock("@/common/utils", () => ({}));
vi.mock("@/kit", () => ({}));

const home = "pages/tabBar/home/home";
const detail = "pages/order/orderDetail";
const todo = "pages/order/todoList";
const steps = ["pages/order/orderVerification", "pages/order/orderVerificationFinish"];

test.each([
  ["to the order's page", [home, detail, ...steps], 2],
  ["to the list opened after the order's page", [home, detail, todo, ...steps], 2],
  ["to the order's page opened from the list", [home, todo, detail, ...steps], 2],
  ["home if neither is open", [home, ...steps], undefined],
])("goes back %s", (_, routes, above) => {
  expect(pagesAboveOrder(routes)).toBe(above);
});
