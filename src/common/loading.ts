import { getCurrentScope, onScopeDispose, ref, shallowRef, unref, watch, type MaybeRef, type Ref } from "vue";
import { failureText } from "@/apis/failureText";
import type { ServerList } from "@/apis/serverList";
import { withLoadingMask, onShow, reportProgramError, useOutdatedNotice } from "@/kit";
import { showFailure } from "./showFailure";
import { toast } from "./utils/messages";

/**
 * Returns a function to call when a request starts. What that returns says whether the request is still the newest
 * one and the page still open.
 */
function useNewest() {
  let newest = 0;
  if (getCurrentScope()) onScopeDispose(() => (newest += 1));
  return () => {
    newest += 1;
    const mine = newest;
    return () => mine === newest;
  };
}

const OLD_MS = 60_000;

interface Freshness {
  /** Reloads when the page is shown again, also from the background, and the data is older than a minute. */
  staysFresh?: boolean;
}

/**
 * Runs `reload` when the page is shown and its data is older than a minute. Call the returned function after each
 * loading.
 */
function useFreshness({ staysFresh = false }: Freshness, reload: () => unknown) {
  let loadedAt: number | undefined;
  // `Math.abs`, because `loadedAt` is in the future if the phone's clock has been set back since.
  const isOld = () => loadedAt !== undefined && Math.abs(Date.now() - loadedAt) > OLD_MS;
  if (staysFresh) onShow(() => isOld() && reload());
  return () => (loadedAt = Date.now());
}

/**
 * Returns a record and the function `reload`, which loads it; nothing is loaded before its first call. The newest
 * request wins over older answers. The record stays on the screen while it is reloaded; if that fails, the page says
 * why. `known` is shown until the first answer.
 */
export function useRecord<Value>(load: () => Promise<Value>, known?: Value, freshness: Freshness = {}) {
  const record = shallowRef(known);
  const failure = shallowRef<unknown>();
  const isLoading = ref(false);
  const ask = useNewest();

  const showAsOld = useOutdatedNotice(reload);
  const noteTime = useFreshness(freshness, reload);

  let newest = Promise.resolve(false);

  /**
   * Loads the record. Resolves with whether it could be loaded: if a newer request replaces this one, with the result of
   * that one. Also false if the page has been closed.
   */
  function reload(): Promise<boolean> {
    const mine: Promise<boolean> = read().then((isLoaded) => isLoaded ?? (mine === newest ? false : newest));
    newest = mine;
    return mine;
  }

  /** Resolves with undefined if the request was replaced by a newer one. */
  async function read(): Promise<boolean | undefined> {
    const isNewest = ask();
    isLoading.value = true;
    try {
      const found = await load();
      if (!isNewest()) return undefined;
      record.value = found;
      failure.value = undefined;
      showAsOld();
      noteTime();
      return true;
    } catch (reason) {
      reportProgramError(reason);
      if (!isNewest()) return undefined;
      if (record.value !== undefined) showAsOld(failureText(reason));
      failure.value = reason;
      return false;
    } finally {
      if (isNewest()) isLoading.value = false;
    }
  }

  // `failure` says why the last request failed and is undefined after a success; `LoadFailure` shows it.
  return { record, failure, isLoading, reload };
}

/** What `useRecord` returns about a record that can be loaded again. */
export interface ReloadableRecord<Value> {
  record: Readonly<Ref<Value | undefined>>;
  failure: Readonly<Ref<unknown>>;
  reload(): Promise<boolean>;
}

/**
 * Call this when a question about an action that cannot be taken back opens, such as accepting a price. `figures` returns
 * the values that the question names. Returns a function to call right before the action: it loads the record again and
 * resolves with whether the figures are still those of the question; if not, the page shows the new ones and says so.
 */
export function rememberFigures<Value>(
  { record, failure, reload }: ReloadableRecord<Value>,
  figures: (value: Value) => unknown,
): () => Promise<boolean> {
  const textOf = () => record.value !== undefined && JSON.stringify(figures(record.value));
  const shown = textOf();
  return async () => {
    const isLoaded = await withLoadingMask("核对中", reload);
    if (failure.value !== undefined) showFailure(failure.value);
    else if (isLoaded && textOf() !== shown) toast("内容有变动，请核对后再提交");
    return isLoaded && textOf() === shown;
  };
}

/** Like `rememberFigures`, for an action without a question: the engineer agrees to what the page shows at the tap. */
export const isAsShown = <Value>(
  info: ReloadableRecord<Value>,
  figures: (value: Value) => unknown,
): Promise<boolean> => rememberFigures(info, figures)();

/** `outdated`: reloading a list with further pages has failed, and the page's notice says so. */
export type PagingStatus = "more" | "loading" | "end" | "failed" | "outdated";

interface PagingOptions<Row> extends Freshness {
  /** Number of rows on a full page; a page with fewer rows is the last. */
  size?: number;
  first?: number;
  /** The list to fill, if other code changes it too. */
  rows?: Ref<Row[]>;
  /** Returns what the page's notice says if the rows on the screen could not be updated. */
  noticeOf?(failure: unknown): string;
}

/**
 * Returns a list that is loaded page by page: `reload` loads the first page, `more` the next one. The page number goes
 * up only after an answer, and only the newest request may change the list. `load` also gets the rows of the pages
 * before.
 */
export function usePaging<Row>(
  load: (page: number, before: Row[]) => Promise<ServerList<Row>>,
  {
    size = 10,
    first = 1,
    rows = shallowRef<Row[]>([]),
    noticeOf = failureText,
    ...freshness
  }: PagingOptions<Row> = {},
) {
  const status = ref<PagingStatus>("more");
  const failure = shallowRef<unknown>();
  const ask = useNewest();
  let next = first;

  const showAsOld = useOutdatedNotice(reload);
  const noteTime = useFreshness(freshness, refresh);

  async function read(page: number, last = page) {
    const isNewest = ask();
    // The answer to a request that this one replaces is ignored, so the list must not go back to "loading".
    const before = status.value === "loading" ? "more" : status.value;
    const isRefresh = last > page;
    if (!isRefresh) status.value = "loading";
    try {
      let found: Row[] = [];
      let isFull = true;
      let following = page;
      while (following <= last && isFull) {
        const part = Object.values((await load(following, page === first ? found : rows.value)) ?? {});
        if (!isNewest()) return;
        found = [...found, ...part.filter((row) => row != null)];
        // Count empty entries too: without them a full page would look like the last one.
        isFull = part.length >= size;
        following += 1;
      }
      next = following;
      rows.value = page === first ? found : [...rows.value, ...found];
      status.value = isFull ? "more" : "end";
      failure.value = undefined;
      if (page !== first) return;
      showAsOld();
      noteTime();
    } catch (reason) {
      reportProgramError(reason);
      if (!isNewest()) return;
      failure.value = reason;
      if (page !== first || rows.value.length === 0) status.value = "failed";
      else {
        showAsOld(noticeOf(reason));
        status.value = isRefresh || before === "end" ? before : "outdated";
      }
    }
  }

  function reload() {
    // If reloading fails, `more` must start again too, instead of adding newer pages to old rows.
    next = first;
    return read(first);
  }

  function refresh() {
    return next - 1 > first ? read(first, next - 1) : reload();
  }

  return {
    rows,
    status,
    /** Why the last request failed; undefined after a success. */
    failure,
    more: async () => {
      if (status.value !== "loading" && status.value !== "end") await read(next);
    },
    reload,
    /** Reloads all pages on the screen and replaces them at once, which keeps the scroll position. */
    refresh,
    /** Empties the list and loads it, for another tab or search: the old rows must not stay if loading fails. */
    restart: () => {
      rows.value = [];
      return reload();
    },
  };
}

/**
 * Says in the page's notice why a list could not be updated. Lists do this themselves, unless they are created after an
 * `await`, such as one for each tab that the servers name: Vue then no longer knows their page.
 */
export function useLateListNotice(
  list: () => { rows: MaybeRef<unknown[]>; failure: MaybeRef<unknown>; reload(): unknown } | undefined,
) {
  const showAsOld = useOutdatedNotice(() => list()?.reload());
  watch(
    () => unref(list()?.rows)?.length && unref(list()?.failure),
    (failure) => showAsOld(failure ? failureText(failure) : ""),
  );
}
