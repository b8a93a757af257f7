// Requests the order counts of the home tab while the start still waits for the servers.
import { $apis } from "@/apis";
import { $store } from "@/store";

const askForCounts = async () => (await $apis.indexOrderStatisticsApi()).data;

/** For this many ms, the home tab uses the order counts that were requested when the app started. */
const NEW_FOR_MS = 10_000;
let preloaded: { answer: ReturnType<typeof askForCounts>; token: string; at: number } | undefined;

export function preloadOrderCounts() {
  preloaded = { answer: askForCounts(), token: $store.state.token, at: Date.now() };
  preloaded.answer.catch(() => {});
}

/**
 * Returns how many orders wait for the engineer. The first call gets the counts that the start has requested, if they
 * are still valid.
 */
export function countOrders() {
  const asked = preloaded;
  preloaded = undefined;
  const isStillValid = asked?.token === $store.state.token && Date.now() - asked.at < NEW_FOR_MS;
  return isStillValid ? asked.answer.catch(askForCounts) : askForCounts();
}
