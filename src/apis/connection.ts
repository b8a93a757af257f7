// Only the servers' answers say whether there is a connection: phones report none in some networks that work, such as those
// of companies and hotels.
import { phone, type NetworkState } from "@/kit";

type Listener = (network?: NetworkState) => unknown;

const listeners = new Set<Listener>();
let isAnswered = false;

/** Returns whether the last request got an answer. */
export const wasLastAnswered = () => isAnswered;

/** Notes whether a request got an answer, and calls the listeners when the servers answer again. */
export function noteConnection(hasAnswer: boolean) {
  const isBack = hasAnswer && !isAnswered;
  isAnswered = hasAnswer;
  if (isBack) for (const listener of [...listeners]) listener();
}

/** The shortest time between two retries. If one service never answers but others do, it would be asked without a pause. */
const SHORTEST_PAUSE_MS = 30_000;

/**
 * Calls `retry` when the servers answer again, and when the phone reports a network: then with the network as its argument.
 * Returns a function that ends this.
 */
export function onReconnect(retry: Listener): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  /** Whether the connection came back during the pause. Try again after it, because the last attempt may have failed. */
  let isDue = false;
  function listener() {
    if (timer) return void (isDue = true);
    timer = setTimeout(() => {
      timer = undefined;
      if (isDue && isAnswered) listener();
    }, SHORTEST_PAUSE_MS);
    isDue = false;
    retry();
  }
  listeners.add(listener);
  const stopListening = phone.network.onChange((network) => {
    if (!network.isConnected) return;
    // Otherwise the next answer would call `retry` again.
    isAnswered = true;
    retry(network);
  });
  return () => {
    clearTimeout(timer);
    listeners.delete(listener);
    stopListening();
  };
}
