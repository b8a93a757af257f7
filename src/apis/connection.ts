// Only the servers' answers say whether there is a connection: phones report none in some networks that work, such as those
// of companies and hotels.
import { createThrottle, phone, type NetworkState } from "@/kit";

type Listener = (network?: NetworkState) => unknown;

const listeners = new Set<Listener>();
let isAnswered = false;

/** Returns whether the last request got an answer. */
export const wasLastAnswered = () => isAnswered;

/** Called for each request with whether it got an answer. */
export function noteConnection(hasAnswer: boolean) {
  const isBack = hasAnswer && !isAnswered;
  isAnswered = hasAnswer;
  if (isBack) for (const listener of [...listeners]) listener();
}

/** A service that never answers, although others do, must not be asked again without a pause. */
const SHORTEST_PAUSE_MS = 30_000;

/**
 * Calls `retry` when the servers answer again and when the phone reports a network, which it then gets. Returns a
 * function that ends this.
 */
export function onReconnect(retry: Listener): () => void {
  const throttle = createThrottle();
  const listener = () => throttle(retry, SHORTEST_PAUSE_MS);
  listeners.add(listener);
  const stopListening = phone.network.onChange((network) => {
    if (!network.isConnected) return;
    // The answers to the following requests bring no further news.
    isAnswered = true;
    retry(network);
  });
  return () => {
    listeners.delete(listener);
    stopListening();
  };
}
