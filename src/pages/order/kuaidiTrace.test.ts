import { expect, test } from "vitest";
import { traceStep } from "./kuaidiTrace";

test.each([
  ["2023-12-13 14:20:33: 已签收", "2023-12-13 14:20:33", "已签收"],
  ["2023-12-13 14:20: 预计 10:30: 派送中", "2023-12-13 14:20", "预计 10:30: 派送中"],
  ["快递已揽收", "", "快递已揽收"],
])("splits the courier's line '%s' into time and text", (line, text, title) =>
  expect(traceStep(line)).toEqual({ text, title }),
);
