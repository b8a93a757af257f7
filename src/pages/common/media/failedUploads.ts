import { onScopeDispose } from "vue";
import { onReconnect } from "@/apis/connection";

/** The retry functions of all picture and video fields on open pages. */
const retries = new Set<() => unknown>();

/** Uploads all failed photos and videos again. Does nothing for those that are already uploading. */
export function retryFailedUploads() {
  for (const retry of retries) void retry();
}

let isListening = false;

/** Calls `retry` for the calling field when there is a connection again, and when the engineer submits the form. */
export function retryWhenPossible(retry: () => unknown) {
  retries.add(retry);
  onScopeDispose(() => retries.delete(retry));
  if (isListening) return;
  isListening = true;
  onReconnect(retryFailedUploads);
}
