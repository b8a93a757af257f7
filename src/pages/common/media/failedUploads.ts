import { onScopeDispose } from "vue";
import { phone } from "@/kit";

/** One for each picture or video field of all open pages; sends what has failed there. */
const retries = new Set<() => unknown>();

/** Sends all failed photos and videos again. Does nothing for those that are already being sent. */
export function retryFailedUploads() {
  for (const retry of retries) void retry();
}

let isListening = false;

/** Calls `retry` for the calling field when the phone is online again, and when the engineer submits the form. */
export function retryWhenPossible(retry: () => unknown) {
  retries.add(retry);
  onScopeDispose(() => retries.delete(retry));
  if (isListening) return;
  isListening = true;
  phone.network.onChange(({ isConnected }) => isConnected && retryFailedUploads());
}
