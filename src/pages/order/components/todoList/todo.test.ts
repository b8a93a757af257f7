import { expect, test, vi } from "vitest";
import type { TaskStep } from "@/apis/catalogue/ownOrders";
import type { NumberLike } from "@/apis/types";

vi.mock("@/apis", () => ({ $apis: {} }));

import { orderAfter } from "../../orderCache";
import { tabToOpen } from "./todo";

test.each<[string, NumberLike[], TaskStep, boolean, TaskStep]>([
  ["opens the first tab that has orders", [0, 2, 1], "toWriteOff", false, "toSignIn"],
  [
    "stays on the current tab while the engineer is working there",
    [0, "2", 1],
    "toWriteOff",
    true,
    "toWriteOff",
  ],
  ["leaves the current tab when it has no more orders", ["0", 2, 0], "toWriteOff", true, "toSignIn"],
  ["keeps the tab on a day without orders", [0, 0, 0], "toWriteOff", false, "toWriteOff"],
])("%s", (_, [toAppoint, toSignIn, toWriteOff], present, stays, expected) => {
  expect(tabToOpen({ toAppoint, toSignIn, toWriteOff }, present, stays)).toBe(expected);
});

test.each([
  [
    "counts down the time left for an order",
    { nextOpLeftTime: "90", timeout: "0" },
    { nextOpLeftTime: 30, timeout: "0" },
  ],
  [
    "marks an order as overdue when no time is left",
    { nextOpLeftTime: 40, timeout: "0" },
    { nextOpLeftTime: 0, timeout: 1 },
  ],
  [
    "does not change an order without a deadline",
    { nextOpLeftTime: 0, timeout: "0" },
    { nextOpLeftTime: 0, timeout: "0" },
  ],
])("%s", (_, before, after) => {
  expect(orderAfter(60, { orderNo: "1", ...before })).toEqual({ orderNo: "1", ...after });
});
