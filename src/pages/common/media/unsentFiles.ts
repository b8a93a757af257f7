import {
  computed,
  inject,
  onScopeDispose,
  provide,
  shallowReactive,
  watch,
  type InjectionKey,
  type Ref,
} from "vue";
import { originPrefix, restoreOrigin } from "@/apis/oss";
import { fileStore, onShow, phone } from "@/kit";
import { engineerKeyPrefix, warnIfStorageFull } from "../forms/draft";

interface Picked {
  path: string;
}

/** Removes a file from the row that shows it, but keeps it on the phone. */
type GiveUp = (path: string) => void;

interface UnsentFiles {
  /** Start of the keys of all files of this form. */
  place: string;
  /**
   * Returns the files that were picked for a field but not sent yet: before the page or the app was closed, or on another
   * open page with the same form, whose row then gives them up.
   */
  take(field: string, giveUp: GiveUp): Promise<Picked[]>;
  put(field: string, path: string, giveUp: GiveUp): void;
  drop(path: string): void;
  /** Called when the row disappears. The file is kept, because the row may be shown again. */
  leave(path: string): void;
}

const unsentFilesKey: InjectionKey<UnsentFiles> = Symbol("unsent files");
const fieldKey: InjectionKey<() => string | undefined> = Symbol("field");

let last: Promise<unknown> = Promise.resolve();
/** Runs tasks one after the other, or a file could be read or removed before it has been stored. */
const inSequence = (task: () => Promise<unknown>) => (last = last.then(task).catch(warnIfStorageFull));

/** Functions that remove a file from the row that shows or uploads it, by the file's key. */
const holders = new Map<string, () => void>();

/**
 * Stores photos and videos picked in the calling form until they have been uploaded, also after an app restart or
 * leaving the page. After that, the form's draft contains their addresses. Rows name their field with
 * `provideUploadField`.
 */
export function useUnsentFiles(form: string) {
  const place = placeOf(form);
  /** The stored files: the key of each and, while a row shows the file, its path on the phone. */
  const kept = shallowReactive(new Map<string, string | undefined>());
  const fieldOf = (key: string) => key.slice(place.length, key.lastIndexOf("/"));
  const keyOf = (path: string) => [...kept].find(([, held]) => held === path)?.[0];

  /** Finds the stored files. Another open page with the same form may have added or sent some. */
  async function look() {
    const stored = (await fileStore.keys()).filter((key) => key.startsWith(place));
    for (const key of stored) if (!kept.has(key)) kept.set(key, undefined);
    for (const [key, path] of kept) if (!path && !stored.includes(key)) kept.delete(key);
  }
  void inSequence(look);

  function hold(key: string, path: string, giveUp: GiveUp) {
    holders.get(key)?.();
    kept.set(key, path);
    holders.set(key, () => giveUp(path));
  }

  async function read(field: string, giveUp: GiveUp): Promise<Picked[]> {
    await look();
    const left = [...kept].filter(([key, held]) => !held && fieldOf(key) === field);
    const files = await Promise.all(left.map(async ([key]) => ({ key, file: await fileStore.get(key) })));
    return files.flatMap(({ key, file }) => {
      if (!file) return [];
      const { path } = phone.files.keep(file);
      restoreOrigin(path, key.slice(key.lastIndexOf("/") + 1));
      hold(key, path, giveUp);
      return { path };
    });
  }

  provide(unsentFilesKey, {
    place,
    async take(field, giveUp) {
      let found: Picked[] = [];
      await inSequence(async () => (found = await read(field, giveUp)));
      return found;
    },
    put(field, path, giveUp) {
      if (keyOf(path)) return;
      // The file's own name is unique, so the key is too.
      const key = `${place}${field}/${originPrefix()}${path.slice(path.lastIndexOf("/") + 1)}`;
      hold(key, path, giveUp);
      // Open the file at once: when its row disappears, the file is released.
      const file = phone.files.open(path);
      void inSequence(async () => fileStore.put(key, await file));
    },
    drop(path) {
      const key = keyOf(path);
      if (!key) return;
      kept.delete(key);
      holders.delete(key);
      void inSequence(async () => {
        await fileStore.remove(key);
        // `look` may have found the file again before it was removed.
        kept.delete(key);
      });
    },
    leave(path) {
      const key = keyOf(path);
      if (!key) return;
      kept.set(key, undefined);
      holders.delete(key);
    },
  });

  return {
    /** The names of the form fields to which the stored files belong. */
    fields: computed(() => [...kept.keys()].map(fieldOf)),
    forget: () =>
      inSequence(async () => {
        for (const key of kept.keys()) await fileStore.remove(key);
        kept.clear();
      }),
  };
}

/** Called by a form row: tells the upload inside the row the name of its field. */
export const provideUploadField = (field: () => string | undefined) => provide(fieldKey, field);

export const useFieldName = () => inject(fieldKey, undefined)?.();

/**
 * Returns a function that returns the folder in which the form stores the calling field's files, or undefined outside a
 * form. The names of the files start with `originPrefix`.
 */
export function useUploadFolder(): () => string | undefined {
  const unsentFiles = inject(unsentFilesKey, undefined);
  const field = inject(fieldKey, undefined);
  return () => (unsentFiles && field?.() ? `${unsentFiles.place}${field()}/` : undefined);
}

/**
 * Stores a field's unsent uploads with its form and passes those left from last time to `add`. Returns false
 * outside a form.
 */
export function persistUploads(uploads: Ref<Picked[]>, add: (files: Picked[]) => unknown): boolean {
  const unsentFiles = inject(unsentFilesKey, undefined);
  const field = inject(fieldKey, undefined)?.();
  if (!unsentFiles || !field) return false;
  watch(
    () => uploads.value.map(({ path }) => path),
    (paths, before) => {
      for (const path of paths) if (!before.includes(path)) unsentFiles.put(field, path, giveUp);
      for (const path of before) if (!paths.includes(path)) unsentFiles.drop(path);
    },
  );
  const leave = (files: Picked[]) => files.forEach(({ path }) => unsentFiles.leave(path));
  function giveUp(path: string) {
    unsentFiles?.leave(path);
    uploads.value = uploads.value.filter((upload) => upload.path !== path);
  }
  let hasGone = false;
  onScopeDispose(() => {
    hasGone = true;
    leave(uploads.value);
  });
  async function takeLeft() {
    const left = (await unsentFiles?.take(field ?? "", giveUp)) ?? [];
    if (hasGone) leave(left);
    else if (left.length) add(left);
  }
  void takeLeft();
  // Another page with the same form, open above this one, may have closed before its photos were sent.
  onShow(takeLeft);
  return true;
}

const placeOf = (form: string) => `${engineerKeyPrefix()}${form}/`;

/** Returns the fields of a form that still have unsent files. For pages that do not show the form. */
export async function unsentFieldsOf(form: string): Promise<string[]> {
  const place = placeOf(form);
  const keys = (await fileStore.keys()).filter((key) => key.startsWith(place));
  return keys.map((key) => key.slice(place.length, key.lastIndexOf("/")));
}
