import { expect, test, vi } from "vitest";
import type { TaskStep } from "@/apis/catalogue/ownOrders";
import type { NumberLike } from "@/apis/types";

vi.mock("@/apis", () => ({ $apis: {} }));

import { orderAfter } from "../../orderCache";
import { tabToOpen } from "./todo";

test.each<[string, NumberLike[], TaskStep, boolean, TaskStep]>([
  ["a day opens with its first orders", [0, 2, 1], "toWriteOff", false, "toSignIn"],
  ["he stays where he works", [0, "2", 1], "toWriteOff", true, "toWriteOff"],
  ["until nothing is left there", ["0", 2, 0], "toWriteOff", true, "toSignIn"],
  ["a free day changes nothing", [0, 0, 0], "toWriteOff", false, "toWriteOff"],
])("%s", (_, [toAppoint, toSignIn, toWriteOff], present, stays, expected) => {
  expect(tabToOpen({ toAppoint, toSignIn, toWriteOff }, present, stays)).toBe(expected);
});

test.each([
  ["time runs", { nextOpLeftTime: "90", timeout: "0" }, { nextOpLeftTime: 30, timeout: "0" }],
  ["and runs out", { nextOpLeftTime: 40, timeout: "0" }, { nextOpLeftTime: 0, timeout: 1 }],
  ["where none was set", { nextOpLeftTime: 0, timeout: "0" }, { nextOpLeftTime: 0, timeout: "0" }],
])("%s", (_, told, after) => {
  expect(orderAfter(60, { orderNo: "1", ...told })).toEqual({ orderNo: "1", ...after });
});
