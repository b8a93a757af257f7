import { expect, it, vi } from "vitest";
import { pollUntilRead } from "./invoice";

it.each([
  ["at once", 0, Infinity, "read", 1],
  ["with the last question", 39, Infinity, "read", 40],
  ["never", 40, Infinity, undefined, 40],
  ["after the page was left", 5, 2, undefined, 2],
])("invoices that are read %s", async (_, unread, leftAfter, outcome, asked) => {
  vi.useFakeTimers();
  let polls = 0;
  const poll = async () => ({ continue: (polls += 1) <= unread, uploadToken: "read" });
  const answer = pollUntilRead(poll, () => polls < leftAfter);
  await vi.advanceTimersByTimeAsync(asked * 3000);
  expect((await answer)?.uploadToken).toBe(outcome);
  expect(polls).toBe(asked);
});
