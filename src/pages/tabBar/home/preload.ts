// Loads what home shows first while the start still waits for the servers.
import { $apis } from "@/apis";
import { nextPaint, fetchPictures } from "@/kit";
import { $store } from "@/store";
import { entranceTiles } from "./components/entranceTiles";

/** Loads the pictures of the home tab, once the start picture is on the screen. */
export async function preloadHomePictures() {
  await nextPaint();
  fetchPictures(entranceTiles.map(({ bg }) => bg));
}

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
