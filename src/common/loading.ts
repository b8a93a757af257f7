import { getCurrentScope, onScopeDispose, ref, shallowRef, type Ref } from "vue";
import { wasRefused } from "@/apis/failureText";
import type { ServerList } from "@/apis/serverList";
import { reportProgramError } from "@/kit";
import { tellFailure } from "./tellFailure";

/** Numbers the questions to the servers, so that only the newest one's answer counts; a closed page takes none. */
function useNewest() {
  let newest = 0;
  if (getCurrentScope()) onScopeDispose(() => (newest += 1));
  return () => {
    newest += 1;
    const mine = newest;
    return () => mine === newest;
  };
}

/** Said where old records stay in sight: they would pass for renewed ones. A refusal has been told already. */
const tellThatItIsOld = (reason: unknown) => !wasRefused(reason) && tellFailure(reason);

/**
 * A record that is asked for again and again. The newest question wins over an older answer; the record stays
 * while it is asked for and when that fails. `known` is shown until the first answer.
 */
export function useRecord<Value>(load: () => Promise<Value>, known?: Value) {
  const record = shallowRef(known);
  const failure = shallowRef<unknown>();
  const isLoading = ref(false);
  const ask = useNewest();

  /** Resolves with whether this question brought what is shown now. */
  async function reload(): Promise<boolean> {
    const isNewest = ask();
    isLoading.value = true;
    try {
      const found = await load();
      if (!isNewest()) return false;
      record.value = found;
      failure.value = undefined;
      return true;
    } catch (reason) {
      reportProgramError(reason);
      if (!isNewest()) return false;
      if (record.value !== undefined) tellThatItIsOld(reason);
      failure.value = reason;
      return false;
    } finally {
      if (isNewest()) isLoading.value = false;
    }
  }

  /** `failure` is why the last answered question failed, for `LoadFailure`. */
  return { record, failure, isLoading, reload };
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
  load: (page: number) => Promise<ServerList<Row>>,
  { size = 10, first = 1, rows = shallowRef<Row[]>([]) }: PagingOptions<Row> = {},
) {
  const status = ref<PagingStatus>("more");
  const failure = shallowRef<unknown>();
  const ask = useNewest();
  let next = first;

  async function read(page: number) {
    const isNewest = ask();
    status.value = "loading";
    try {
      const sent = Object.values((await load(page)) ?? {});
      if (!isNewest()) return;
      const found = sent.filter((row) => row != null);
      rows.value = page === first ? found : [...rows.value, ...found];
      next = page + 1;
      // Holes count: without them a full page would look like the last one.
      status.value = sent.length < size ? "end" : "more";
    } catch (reason) {
      reportProgramError(reason);
      if (!isNewest()) return;
      if (page === first && rows.value.length) tellThatItIsOld(reason);
      failure.value = reason;
      status.value = "failed";
    }
  }

  function reload() {
    // Should it fail, the old rows must not get further pages of another question.
    next = first;
    return read(first);
  }

  return {
    rows,
    status,
    /** Why the list stands at "failed". */
    failure,
    more: async () => {
      if (status.value === "more" || status.value === "failed") await read(next);
    },
    reload,
    /** For another question: should the line fail, rows found before must not stand under it. */
    restart: () => {
      rows.value = [];
      return reload();
    },
  };
}
