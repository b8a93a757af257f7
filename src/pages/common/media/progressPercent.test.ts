import { expect, test } from "vitest";
import { progressPercent } from "./progressPercent";

test.each([
  [-0.2, 0],
  [0, 0],
  [0.009993, 0],
  [0.009994, 1],
  [0.125, 12],
  [0.29, 29],
  [0.57, 57],
  [0.58, 58],
  [0.999993, 99],
  [0.999994, 100],
  [1, 100],
  [1.5, 100],
  [NaN, 0],
])("shows the fraction %s as %s percent", (fraction, percent) => {
  expect(progressPercent(fraction)).toBe(percent);
});
