/** After a refusal no web page may ask again for this time, so that the engineer can close the page. */
const PAUSE_AFTER_REFUSAL_MS = 3000;

let isAsking = false;
let refusedAt = -Infinity;

/**
 * Asks the engineer something that a web page wants, maybe without a tap: `ask` shows the question and resolves with whether
 * the engineer agrees. Resolves with undefined, without asking, right after a refusal, while another such question is open,
 * and unless the page is in front: a page could otherwise keep the engineer from leaving it, or ask in another page's name.
 * `isTrusted` leaves out the pause.
 */
export async function askForWebPage(
  ask: () => Promise<boolean>,
  { isInFront, isTrusted = false }: { isInFront: boolean; isTrusted?: boolean },
): Promise<boolean | undefined> {
  const isPaused = !isTrusted && performance.now() - refusedAt < PAUSE_AFTER_REFUSAL_MS;
  if (!isInFront || isAsking || isPaused) return undefined;
  isAsking = true;
  try {
    const agrees = await ask();
    if (!agrees) refusedAt = performance.now();
    return agrees;
  } finally {
    isAsking = false;
  }
}
