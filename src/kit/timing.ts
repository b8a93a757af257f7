import { ref } from "vue";

export const pause = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/** Resolves once the latest changes are visible on the screen. */
export const nextPaint = () =>
  new Promise<void>((resolve) => requestAnimationFrame(() => setTimeout(resolve)));

/** Resolves when the browser is idle, after a second at the latest. Browsers that cannot report it wait the second. */
export const idle = () =>
  new Promise<void>((resolve) => {
    if ("requestIdleCallback" in window) requestIdleCallback(() => resolve(), { timeout: 1000 });
    else setTimeout(resolve, 1000);
  });

/** Returns a function that runs an action at once, or drops it within `wait` ms after the last one it ran. */
export function createThrottle() {
  let throttled = false;
  return (action: () => unknown, wait = 500) => {
    if (throttled) return;
    throttled = true;
    setTimeout(() => (throttled = false), wait);
    action();
  };
}

/** Shared by the whole app: drops any tap that follows another one too soon, also on another button. */
export const throttle = createThrottle();

/** For buttons that remove a row without asking: a second tap would remove the row that has moved up. */
export const throttleRemoval = createThrottle();

let waiting: ReturnType<typeof setTimeout> | undefined;

/** Runs `action` after `wait` ms, unless `debounce` is called again before that. Shared by the whole app. */
export function debounce(action: () => unknown, wait = 500) {
  clearTimeout(waiting);
  waiting = setTimeout(action, wait);
}

/** Runs one call at a time. Calls made meanwhile are dropped and resolve with undefined. */
export function useBusy<Args extends unknown[], Result>(action: (...args: Args) => Promise<Result>) {
  const busy = ref(false);
  async function run(...args: Args): Promise<Result | undefined> {
    if (busy.value) return undefined;
    busy.value = true;
    try {
      return await action(...args);
    } finally {
      busy.value = false;
    }
  }
  return { busy, run };
}
