/*
 * Checks that the wheel stops with the wanted slot under the pointer, whatever angle it starts
 * from.
 */
import { expect, test } from "vitest";
import { turnTo } from "./wheel";

/** Returns the slot under the pointer, which is at the top. */
const slotAt = (turned: number, slots: number) => Math.round(((360 - (turned % 360)) / 360) * slots) % slots;

test.each([
  ["from its start position", 2, 6, 0],
  ["to the first slot", 0, 6, 0],
  ["on from the last prize", 1, 6, 2040],
  ["to the same prize again", 2, 6, 2040],
  ["to a slot just passed", 4, 7, 1800 + 360 / 7],
])("the wheel turns %s", (_, slot, slots, from) => {
  const turned = turnTo(slot, slots, from);
  // For slot 2 of 6 from 0, the wheel turns to 2040; that leaves 240 degrees, and (360 - 240) /
  // 360 * 6 is slot 2 again.
  expect(slotAt(turned, slots)).toBe(slot);
  // Five full rounds are the minimum, and the extra way to the slot stays below one more round.
  expect(turned - from).toBeGreaterThanOrEqual(1800);
  expect(turned - from).toBeLessThan(2160);
});
