import { getCurrentScope, onScopeDispose, ref, shallowRef, type Ref } from "vue";

export const pause = (ms: number) => new Promise<void>((goOn) => setTimeout(goOn, ms));

let throttled = false;

/** Runs `action` now unless another throttled action ran less than `wait` ms ago: one window for the whole app. */
export function throttle(action: () => unknown, wait = 500) {
  if (throttled) return;
  throttled = true;
  setTimeout(() => (throttled = false), wait);
  action();
}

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

export type PagingStatus = "more" | "loading" | "end" | "failed";

interface PagingOptions<Row> {
  /** Rows of a full page; a shorter one is the last. */
  size?: number;
  first?: number;
  /** Where the rows are kept, when others may change them too. */
  rows?: Ref<Row[]>;
}

/**
 * A list that comes page by page. The page number goes up only after an answer, and an answer
 * to an older question than the newest `reload` is dropped.
 */
export function usePaging<Row>(
  load: (page: number) => Promise<Row[]>,
  { size = 10, first = 1, rows = shallowRef<Row[]>([]) }: PagingOptions<Row> = {},
) {
  const status = ref<PagingStatus>("more");
  let next = first;
  let question = 0;
  // A page that has closed takes no more answers.
  if (getCurrentScope()) onScopeDispose(() => (question += 1));

  async function read(page: number) {
    question += 1;
    const mine = question;
    status.value = "loading";
    try {
      // Servers send an empty list as a record too, or leave it out.
      const found = Object.values((await load(page)) ?? []);
      if (mine !== question) return;
      rows.value = page === first ? found : [...rows.value, ...found];
      next = page + 1;
      status.value = found.length < size ? "end" : "more";
    } catch {
      if (mine === question) status.value = "failed";
    }
  }

  return {
    rows,
    status,
    more: async () => {
      if (status.value === "more" || status.value === "failed") await read(next);
    },
    reload: () => {
      // Should it fail, the old rows must not get further pages of another question.
      next = first;
      return read(first);
    },
  };
}
