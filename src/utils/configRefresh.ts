import { $store } from "@/store";

export const CONFIG_REFRESH_TTL_MS = 30 * 60 * 1000;

export function isControlConfigStale(): boolean {
  const fetchedAt = $store.state.someControlConfigByGoAt;
  // `Math.abs`, because `fetchedAt` is in the future if the phone's clock has been set back since.
  return !fetchedAt || Math.abs(Date.now() - fetchedAt) >= CONFIG_REFRESH_TTL_MS;
}

/** Reloads an old control configuration in the background. If that fails, the next request tries again. */
export function refreshControlConfigIfStale() {
  if (isControlConfigStale()) void $store.dispatch("getAppnewSomeControlConfig", { silent: true });
}
