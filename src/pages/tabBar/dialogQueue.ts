import { watch } from "vue";
import { reportProgramError, useIsCurrentPage, usePage } from "@/kit";

/** Something that may have to be put before the engineer. */
export interface LineEntry<Found = unknown> {
  name: string;
  /** Once in the page's life, each time it comes into view, or also when his record has changed. */
  when: "start" | "show" | "record";
  /** Until then it is no question for him. */
  isTime?(): boolean;
  /** What there is to show, if anything. */
  find(): Found | undefined | Promise<Found | undefined>;
  /** Ends when he has answered it, or left it. */
  show(found: Found): Promise<unknown>;
  /** What makes it the same as an earlier one; without this, all of it has to be. */
  idOf?(found: Found): unknown;
  /** In ms, by his answer. As long as it is found, it then comes back; without this it comes once. */
  returnsAfter?(answer: unknown): number;
}

/** Ties what was found to the dialog that takes it. */
export const queueEntry = <Found>(entry: LineEntry<Found>) => entry as LineEntry;

const keyOf = (entry: LineEntry, found: unknown) => entry.name + JSON.stringify(entry.idOf?.(found) ?? found);

/**
 * Shows one thing after the other, in the order of `entries`. All are looked for at once; while `mayShow` says no,
 * the rest waits for the next `look` or `goOn`. `close` ends what is on the screen without an answer.
 */
export function dialogQueue(entries: readonly LineEntry[], mayShow: () => boolean, close: () => void) {
  const waiting = new Map<LineEntry, Promise<unknown>>();
  const looked = new Set<LineEntry>();
  const restsUntil = new Map<string, number>();
  let isRunning = false;
  let current: { entry: LineEntry; key: string } | undefined;

  const first = () => entries.find((entry) => waiting.has(entry));

  async function find(entry: LineEntry): Promise<unknown> {
    try {
      return await entry.find();
    } catch (reason) {
      reportProgramError(reason);
      looked.delete(entry);
      return undefined;
    }
  }

  function lookFor(entry: LineEntry) {
    looked.add(entry);
    waiting.set(entry, find(entry));
  }

  async function show(entry: LineEntry, found: unknown) {
    if (found === undefined) return;
    const key = keyOf(entry, found);
    if (Date.now() < (restsUntil.get(key) ?? 0)) return;
    current = { entry, key };
    try {
      const answer = await entry.show(found);
      // The servers may not have heard yet that he has read it.
      restsUntil.set(key, Date.now() + (entry.returnsAfter?.(answer) ?? Infinity));
    } catch (reason) {
      // Its code was lost on the way: tried again only with the next look, or it would be asked for without a pause.
      reportProgramError(reason);
      looked.delete(entry);
      return;
    } finally {
      current = undefined;
    }
    // His record may have changed meanwhile, and ask for the next exam.
    if (entry.when === "record") lookFor(entry);
  }

  /** Left open while he was elsewhere, it goes once it no longer holds, and makes room for something newer. */
  async function renew(shown: NonNullable<typeof current>) {
    const { entry, key } = shown;
    try {
      const found = await entry.find();
      if (current !== shown || (found !== undefined && keyOf(entry, found) === key)) return;
      waiting.set(entry, Promise.resolve(found));
      close();
    } catch (reason) {
      reportProgramError(reason);
    }
  }

  async function goOn() {
    if (isRunning) return;
    isRunning = true;
    for (let next = first(); next && mayShow(); next = first()) {
      const asked = waiting.get(next);
      const found = await asked;
      if (!mayShow()) break;
      // Unless it was looked for again meanwhile, or something that comes before it.
      if (first() === next && waiting.get(next) === asked) {
        waiting.delete(next);
        await show(next, found);
      }
    }
    isRunning = false;
  }

  function look(occasion: "show" | "record") {
    const due = entries.filter((entry) => {
      if (entry === current?.entry || entry.isTime?.() === false) return false;
      if (entry.when === "start") return !looked.has(entry);
      return occasion === "show" || entry.when === "record";
    });
    if (occasion === "show" && current?.entry.when === "show") void renew(current);
    due.forEach(lookFor);
    return goOn();
  }

  return { look, goOn };
}

/** A line of the calling component's page: it goes on while nothing else is open there and the page is in sight. */
export function useDialogQueue(entries: readonly LineEntry[], isBusy = () => false) {
  const isOnTop = useIsCurrentPage();
  const page = usePage();
  const isFree = () => !page.dialogs.length && !isBusy();
  const line = dialogQueue(
    entries,
    () => isOnTop() && isFree(),
    // The line's own is the first: it opens only where there is none.
    () => page.dialogs[0]?.settle(),
  );
  watch(isFree, () => line.goOn());
  return line;
}
