import { ref } from "vue";

export const pause = (ms: number) => new Promise<void>((goOn) => setTimeout(goOn, ms));

/** Resolves once what has just changed stands on the screen. */
export const nextPaint = () => new Promise<void>((goOn) => requestAnimationFrame(() => setTimeout(goOn)));

/** Resolves when nothing is to be drawn or done, after a second at the latest; where no browser tells, then. */
export const idle = () =>
  new Promise<void>((goOn) => {
    if ("requestIdleCallback" in window) requestIdleCallback(() => goOn(), { timeout: 1000 });
    else setTimeout(goOn, 1000);
  });

/** Runs an action now unless it let another one run less than `wait` ms ago. */
export function createThrottle() {
  let throttled = false;
  return (action: () => unknown, wait = 500) => {
    if (throttled) return;
    throttled = true;
    setTimeout(() => (throttled = false), wait);
    action();
  };
}

/** One window for the whole app: a tap that follows another one too soon is dropped. */
export const throttle = createThrottle();

/** For what leaves a list without a question: a second tap would take out what has moved up under the thumb. */
export const throttleRemoval = createThrottle();

let waiting: ReturnType<typeof setTimeout> | undefined;

/** Runs the last `action` asked for once `wait` ms have passed without another. */
export function debounce(action: () => unknown, wait = 500) {
  clearTimeout(waiting);
  waiting = setTimeout(action, wait);
}

/** Lets one call run at a time; what comes meanwhile is dropped and answers undefined. */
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
