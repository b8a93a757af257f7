/*
 * Checks the end conditions of polling for recognised invoices: an answer, the limit, or a page
 * that was left.
 */
import { expect, it, vi } from "vitest";
import { pollUntilRead } from "./invoice";

// With 39 unread answers the 40th request still succeeds; with 40 the limit ends the loop without
// another request.
it.each([
  ["are recognised at once", 0, Infinity, "read", 1],
  ["are recognised by the last request", 39, Infinity, "read", 40],
  ["are never recognised", 40, Infinity, undefined, 40],
  ["are recognised after the page was left", 5, 2, undefined, 2],
])(
  "polls for invoices at most 40 times and only while the page is open: they %s",
  async (_, unread, leftAfter, outcome, asked) => {
    vi.useFakeTimers();
    let polls = 0;
    const poll = async () => ({ continue: (polls += 1) <= unread, uploadToken: "read" });
    const answer = pollUntilRead(poll, () => polls < leftAfter);
    // The clock must advance before `answer` is awaited, or the pauses between polls would never
    // end.
    await vi.advanceTimersByTimeAsync(asked * 3000);
    expect((await answer)?.uploadToken).toBe(outcome);
    expect(polls).toBe(asked);
  },
);
