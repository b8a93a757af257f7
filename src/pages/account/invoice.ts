import type { Flag } from "@/apis/records/common";
import { pause } from "@/kit";

const POLL_MS = 3000;
const MOST_POLLS = 40;

/**
 * Polls until the invoices are recognised, for about two minutes at most. Returns undefined if that was not enough or
 * if `isAwaited` returns false.
 */
export async function pollUntilRead<Answer extends { continue: Flag }>(
  poll: () => Promise<Answer>,
  isAwaited: () => boolean,
): Promise<Answer | undefined> {
  for (let polls = 1; isAwaited(); polls += 1) {
    const answer = await poll();
    if (!answer.continue) return answer;
    if (polls === MOST_POLLS) return undefined;
    await pause(POLL_MS);
  }
  return undefined;
}
