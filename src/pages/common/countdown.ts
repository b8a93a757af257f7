import { computed, onScopeDispose, shallowRef, toRaw, type ComputedRef } from "vue";

/** The time in ms since this file was loaded. */
const now = shallowRef(0);
let lastTick = Date.now();
function tick() {
  const time = Date.now();
  // If the phone's clock has been set back, count on from the last tick: the countdowns must not gain hours.
  now.value += Math.max(0, time - lastTick);
  lastTick = time;
}
let timer: ReturnType<typeof setInterval> | undefined;
let countdowns = 0;

/** When the countdown of each record started, by its seconds: a card that is rendered again continues from there. */
const starts = new WeakMap<object, Map<number, number>>();

function startOf(record: object, seconds: number): number {
  const known = starts.get(record) ?? new Map<number, number>();
  const start = known.get(seconds) ?? now.value;
  starts.set(record, known.set(seconds, start));
  return start;
}

/**
 * Returns the seconds that are left of a server record's `seconds`, counted from when they were first shown. All
 * countdowns of the app share one timer, which stops with the last of them.
 */
export function useSecondsLeft(record: () => object, seconds: () => number): ComputedRef<number> {
  if (countdowns === 0) {
    tick();
    timer = setInterval(tick, 1000);
  }
  countdowns += 1;
  onScopeDispose(() => {
    countdowns -= 1;
    if (countdowns === 0) clearInterval(timer);
  });

  return computed(() => {
    const passed = Math.round((now.value - startOf(toRaw(record()), seconds())) / 1000);
    return Math.max(0, seconds() - passed);
  });
}
