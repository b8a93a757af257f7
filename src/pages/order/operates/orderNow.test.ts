/*
 * Checks how `isInHistory` compares an order before and after a step whose answer was lost: true
 * if the step arrived, false if nothing changed, undefined if the change can't be attributed.
 */
import { expect, test } from "vitest";
import { isInHistory } from "./orderNow";

const [accepted, suspended] = [0, 10];
const taken = "[2024-05-20 09:00] 接单成功";

test.each([
  ["nothing has changed", accepted, [taken], false],
  ["the order was suspended with this remark", suspended, [taken, "[10:00] 异常挂起：月底完工"], true],
  ["somebody else has suspended the order", suspended, [taken, "[10:00] 异常挂起：客户出差"], undefined],
  ["the servers keep no history", suspended, [], undefined],
])("detects after a lost answer whether a suspension has arrived: %s", (_, status, history, isThere) => {
  const before = { status: accepted, history: [taken] };
  // The leading space checks that the remark is trimmed before the search.
  expect(isInHistory(" 月底完工", { status, history }, before)).toBe(isThere);
});

test("does not take somebody else's work for a step without an explanation", () => {
  const before = { status: accepted, history: [taken] };
  const now = { status: suspended, history: [taken, "[10:00] 异常挂起：客户出差"] };
  // Every entry contains an empty text, so a blank remark must not count as a match.
  expect(isInHistory(" ", now, before)).toBeUndefined();
});

test("does not take an earlier suspension with the same remark for the new one", () => {
  // The same state before and after leaves no added entry to match.
  const before = { status: suspended, history: [taken, "[10:00] 异常挂起：月底完工"] };
  expect(isInHistory("月底完工", before, before)).toBe(false);
});
