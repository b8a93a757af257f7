import { watch } from "vue";
import { toast } from "@/common/utils/messages";
import { pause, reportProgramError, useIsCurrentPage, usePage } from "@/kit";

/** A dialog that a tab may have to open by itself, and how to find out whether it is due. */
export interface DialogEntry<Found = unknown> {
  name: string;
  /**
   * When to check whether the dialog is due: once ("start"), at each show of the page ("show"), or both then and when
   * the user record changes ("record").
   */
  when: "start" | "show" | "record";
  /** Returns false as long as the dialog does not concern the engineer. */
  isRelevant?(): boolean;
  /** Returns what the dialog shows, or undefined if it is not due. */
  find(): Found | undefined | Promise<Found | undefined>;
  /** Opens the dialog. Resolves when the engineer has answered or closed it. */
  show(found: Found): Promise<unknown>;
  /** Identifies what was found, so that it is not shown twice. By default all of it is compared. */
  idOf?(found: Found): unknown;
  /** What to say if the dialog closes because it is outdated, which is checked when the page is shown again. */
  outdated?: string;
  /** Milliseconds until the dialog is shown again if it is still due, by the answer. Without this it is shown once. */
  returnsAfter?(answer: unknown): number;
}

/** Makes TypeScript check that `show` takes what `find` returns. */
export const queueEntry = <Found>(entry: DialogEntry<Found>) => entry as DialogEntry;

const keyOf = (entry: DialogEntry, found: unknown) =>
  entry.name + JSON.stringify(entry.idOf?.(found) ?? found);

/** How long a request may hold back the dialogs behind its own, in milliseconds. */
const LONGEST_WAIT = 2000;
const LATE = Symbol("late");

/**
 * Shows dialogs one after the other, in the order of `entries`. All are checked at once; a dialog whose check takes
 * long follows later. While `mayShow` returns false, the rest waits for the next `check` or `showNext`. `close` closes
 * the open dialog without an answer, and says why.
 */
export function dialogQueue(
  entries: readonly DialogEntry[],
  mayShow: () => boolean,
  close: (reason?: string) => void,
) {
  const waiting = new Map<DialogEntry, Promise<unknown>>();
  const late = new Set<Promise<unknown> | undefined>();
  const checked = new Set<DialogEntry>();
  /** Dialogs that were answered: when, and for how many ms they stay closed. */
  const paused = new Map<string, { at: number; duration: number }>();
  let timeout = Promise.resolve(LATE);
  let isRunning = false;
  let current: { entry: DialogEntry; key: string } | undefined;

  const first = () => entries.find((entry) => waiting.has(entry) && !late.has(waiting.get(entry)));

  async function find(entry: DialogEntry): Promise<unknown> {
    try {
      return await entry.find();
    } catch (reason) {
      reportProgramError(reason);
      checked.delete(entry);
      return undefined;
    }
  }

  function startFinding(entry: DialogEntry) {
    checked.add(entry);
    waiting.set(entry, find(entry));
    timeout = pause(LONGEST_WAIT).then(() => LATE);
  }

  async function show(entry: DialogEntry, found: unknown) {
    if (found === undefined) return;
    const key = keyOf(entry, found);
    const { at = 0, duration = 0 } = paused.get(key) ?? {};
    // `Math.abs`, because `at` is in the future if the phone's clock has been set back since.
    if (Math.abs(Date.now() - at) < duration) return;
    current = { entry, key };
    try {
      const answer = await entry.show(found);
      // Don't show the same dialog again at once: the servers may not know yet that the engineer has answered.
      paused.set(key, { at: Date.now(), duration: entry.returnsAfter?.(answer) ?? Infinity });
    } catch (reason) {
      // The dialog's code could not be loaded. Try again at the next `check`: this loop would repeat the request
      // without a pause.
      reportProgramError(reason);
      checked.delete(entry);
      return;
    } finally {
      current = undefined;
    }
    // Check again whether the dialog is due: the user record may have changed meanwhile and require another exam.
    if (entry.when === "record") startFinding(entry);
  }

  /** Checks an open dialog again when the engineer returns. If it is outdated, closes it and shows the newer one. */
  async function recheck(shown: NonNullable<typeof current>) {
    const { entry, key } = shown;
    try {
      const found = await entry.find();
      if (current !== shown || (found !== undefined && keyOf(entry, found) === key)) return;
      waiting.set(entry, Promise.resolve(found));
      close(entry.outdated);
    } catch (reason) {
      reportProgramError(reason);
    }
  }

  /** Lets the other dialogs go first until `asked` is answered. */
  function postpone(asked?: Promise<unknown>) {
    late.add(asked);
    void asked?.then(() => {
      late.delete(asked);
      return showNext();
    });
  }

  async function showNext() {
    if (isRunning) return;
    isRunning = true;
    for (let next = first(); next && mayShow(); next = first()) {
      const asked = waiting.get(next);
      const found = await Promise.race([asked, timeout]);
      if (!mayShow()) break;
      if (found === LATE) postpone(asked);
      // Skip the result if the entry was checked again meanwhile, or if an earlier entry is waiting now.
      else if (first() === next && waiting.get(next) === asked) {
        waiting.delete(next);
        await show(next, found);
      }
    }
    isRunning = false;
  }

  function check(occasion: "show" | "record") {
    const due = entries.filter((entry) => {
      if (entry === current?.entry || entry.isRelevant?.() === false) return false;
      if (entry.when === "start") return !checked.has(entry);
      return occasion === "show" || entry.when === "record";
    });
    if (occasion === "show" && current?.entry.when === "show") void recheck(current);
    due.forEach(startFinding);
    return showNext();
  }

  return { check, showNext };
}

/**
 * A queue for the calling component's page. It continues while the page is shown, has no other dialog open and `isBusy`
 * returns false.
 */
export function useDialogQueue(entries: readonly DialogEntry[], isBusy = () => false) {
  const isCurrentPage = useIsCurrentPage();
  const page = usePage();
  const isFree = () => !page.dialogs.length && !isBusy();
  const queue = dialogQueue(
    entries,
    () => isCurrentPage() && isFree(),
    (reason) => {
      // The queue's own dialog is the first one, because it opens only when there is no other.
      page.dialogs[0]?.settle();
      if (reason) toast(reason);
    },
  );
  watch(isFree, () => queue.showNext());
  return queue;
}
