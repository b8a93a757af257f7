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
import { fileStore, phone } from "@/kit";
import { placeOfEngineer, tellIfNotKept } from "../forms/draft";

interface Picked {
  path: string;
}

interface Shelf {
  /** The files of one field have keys that begin with it. */
  place: string;
  /** Gives a field what was picked for it and not sent before the app or the page ended. */
  take(field: string): Promise<Picked[]>;
  put(field: string, path: string): void;
  drop(path: string): void;
  /** The row has gone, and may come back. */
  leave(path: string): void;
}

const shelfKey: InjectionKey<Shelf> = Symbol("unsent files");
const fieldKey: InjectionKey<() => string | undefined> = Symbol("field");

let last: Promise<unknown> = Promise.resolve();
/** One after the other: a file could be looked for, or removed, before it has been put there. */
const inLine = (task: () => Promise<unknown>) => (last = last.then(task).catch(tellIfNotKept));

/**
 * Photos and videos picked in the calling form outlive a killed app and a left page until they have been sent; then
 * the form's own draft has their addresses. Its rows say by `keepUnsentAs` whose they are.
 */
export function useUnsentFiles(form: string) {
  const place = placeOf(form);
  /** By the keys under which they are kept: the path of each that a row holds now. */
  const kept = shallowReactive(new Map<string, string | undefined>());
  const fieldOf = (key: string) => key.slice(place.length, key.lastIndexOf("/"));
  const keyOf = (path: string) => [...kept].find(([, held]) => held === path)?.[0];

  void inLine(async () => {
    for (const key of await fileStore.keys()) if (key.startsWith(place)) kept.set(key, undefined);
  });

  async function read(field: string): Promise<Picked[]> {
    const left = [...kept].filter(([key, held]) => !held && fieldOf(key) === field);
    const files = await Promise.all(left.map(async ([key]) => ({ key, file: await fileStore.get(key) })));
    return files.flatMap(({ key, file }) => {
      if (!file) return [];
      const { path } = phone.files.keep(file);
      kept.set(key, path);
      return { path };
    });
  }

  provide(shelfKey, {
    place,
    async take(field) {
      let found: Picked[] = [];
      await inLine(async () => (found = await read(field)));
      return found;
    },
    put(field, path) {
      if (keyOf(path)) return;
      // Its name is one that no other file has.
      const key = `${place}${field}/${Date.now()}-${path.slice(path.lastIndexOf("/") + 1)}`;
      kept.set(key, path);
      // Opened at once: a row that goes lets go of its files.
      const file = phone.files.open(path);
      void inLine(async () => fileStore.put(key, await file));
    },
    drop(path) {
      const key = keyOf(path);
      if (!key) return;
      kept.delete(key);
      void inLine(() => fileStore.remove(key));
    },
    leave(path) {
      const key = keyOf(path);
      if (key) kept.set(key, undefined);
    },
  });

  return {
    /** The field of each file. */
    fields: computed(() => [...kept.keys()].map(fieldOf)),
    forget: () =>
      inLine(async () => {
        for (const key of kept.keys()) await fileStore.remove(key);
        kept.clear();
      }),
  };
}

/** Called by a row, for the field in it. */
export const provideUploadField = (field: () => string | undefined) => provide(fieldKey, field);

export const useFieldName = () => inject(fieldKey, undefined)?.();

/** Where the form around keeps files of the calling field: before the name of each stands a time. */
export function useUploadFolder(): () => string | undefined {
  const shelf = inject(shelfKey, undefined);
  const field = inject(fieldKey, undefined);
  return () => (shelf && field?.() ? `${shelf.place}${field()}/` : undefined);
}

/** Whether the form around keeps these uploads; what it still has of the field is sent now. */
export function persistUploads(uploads: Ref<Picked[]>, add: (files: Picked[]) => unknown): boolean {
  const shelf = inject(shelfKey, undefined);
  const field = inject(fieldKey, undefined)?.();
  if (!shelf || !field) return false;
  watch(
    () => uploads.value.map(({ path }) => path),
    (paths, before) => {
      for (const path of paths) if (!before.includes(path)) shelf.put(field, path);
      for (const path of before) if (!paths.includes(path)) shelf.drop(path);
    },
  );
  const leave = (files: Picked[]) => files.forEach(({ path }) => shelf.leave(path));
  let hasGone = false;
  onScopeDispose(() => {
    hasGone = true;
    leave(uploads.value);
  });
  void shelf.take(field).then((left) => {
    if (hasGone) leave(left);
    else if (left.length) add(left);
  });
  return true;
}

const placeOf = (form: string) => `${placeOfEngineer()}${form}/`;
const keysOf = async (form: string) =>
  (await fileStore.keys()).filter((key) => key.startsWith(placeOf(form)));

/** The fields of a form that still have files to send, for pages that do not show them. */
export const unsentFieldsOf = async (form: string): Promise<string[]> =>
  (await keysOf(form)).map((key) => key.slice(placeOf(form).length, key.lastIndexOf("/")));

/** Deletes the unsent files of a form that no page shows. */
export async function forgetUnsentFiles(form: string) {
  for (const key of await keysOf(form)) await fileStore.remove(key);
}
