import { $store } from "@/store";

export const CONFIG_REFRESH_TTL_MS = 30 * 60 * 1000;

export function isControlConfigStale(): boolean {
  const fetchedAt = $store.state.someControlConfigByGoAt;
  return !fetchedAt || Date.now() - fetchedAt >= CONFIG_REFRESH_TTL_MS;
}

/** Nobody waits for the refresh; a failed one is tried again by the next request. */
export function refreshControlConfigIfStale() {
  if (isControlConfigStale()) void $store.dispatch("getAppnewSomeControlConfig", { silent: true });
}
