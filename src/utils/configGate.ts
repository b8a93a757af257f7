/** The longest that any request waits for the control configuration. */
export const CONFIG_GATE_TIMEOUT_MS = 2000;

let pendingFetch: Promise<unknown> | undefined;

/** From now on requests wait for this fetch of the control configuration; nothing opens the gate. */
export function registerConfigGatePrefetch(fetch?: Promise<unknown>) {
  pendingFetch = fetch;
  const open = () => {
    if (pendingFetch === fetch) pendingFetch = undefined;
  };
  fetch?.then(open, open);
}

/** Resolves once the fetch has settled or the time is up; never rejects. */
export function waitConfigGate(timeoutMs = CONFIG_GATE_TIMEOUT_MS): Promise<void> {
  const fetch = pendingFetch;
  if (!fetch) return Promise.resolve();
  return new Promise((resolve) => {
    const timer = setTimeout(resolve, timeoutMs);
    const open = () => {
      clearTimeout(timer);
      resolve();
    };
    fetch.then(open, open);
  });
}
