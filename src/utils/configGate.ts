/** The longest time that a request waits for the control configuration. */
export const CONFIG_GATE_TIMEOUT_MS = 2000;

let pendingFetch: Promise<unknown> | undefined;

/** Makes requests wait for this fetch of the control configuration. Call it without an argument to stop waiting. */
export function registerConfigGatePrefetch(fetch?: Promise<unknown>) {
  pendingFetch = fetch;
  const open = () => {
    if (pendingFetch === fetch) pendingFetch = undefined;
  };
  fetch?.then(open, open);
}

/** Resolves once the registered fetch has ended or `timeoutMs` have passed; never rejects. */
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
