/*
 * Tests the version check just below and at each minimum.
 */
import { expect, it } from "vitest";
import { isSupportedNode } from "./setup.mjs";

// 21.7.3 and 23.11.1 fail because majors 20 and 22 must match exactly.
it.each([
  ["18.20.8", false],
  ["20.18.3", false],
  ["20.19.0", true],
  ["21.7.3", false],
  ["22.12.0", false],
  ["22.13.0", true],
  ["23.11.1", false],
  ["24.0.0", true],
  ["26.1.0", true],
])("runs on Node %s: %s", (version, isSupported) => {
  expect(isSupportedNode(version)).toBe(isSupported);
});
