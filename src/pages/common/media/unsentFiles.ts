import { computed, inject, provide, shallowReactive, watch, type InjectionKey, type Ref } from "vue";
import { fileStore, phone, reportProgramError } from "@/kit";
import { $store } from "@/store";

const DAY_MS = 24 * 60 * 60 * 1000;
/** Whoever has not come back to the form by then will not. */
const KEPT_MS = 60 * DAY_MS;

interface Picked {
  path: string;
}

interface Shelf {
  /** What was picked for a field and not sent before the app or the page ended. */
  take(field: string): Picked[];
  put(field: string, path: string): void;
  drop(path: string): void;
}

const shelfKey: InjectionKey<Shelf> = Symbol("unsent files");
const fieldKey: InjectionKey<string> = Symbol("field");

/**
 * Photos and videos picked in the calling form outlive a killed app and a left page until they have been sent; then
 * the form's own draft has their addresses. Its fields say by `keepUnsentAs` whose they are.
 */
export function useUnsentFiles(form: string) {
  const engineer = `${$store.state.appCommonConfig.userInfo?.id}/`;
  const place = `${engineer}${form}/`;
  /** The keys under which they are kept, by path. */
  const kept = shallowReactive(new Map<string, string>());
  const fieldOf = (key: string) => key.slice(place.length, key.lastIndexOf("/"));
  const found: { field: string; path: string }[] = [];

  // One after the other, or a file could be removed before it has been put there.
  let last: Promise<unknown> = Promise.resolve();
  const inLine = (task: () => Promise<unknown>) => (last = last.then(task).catch(reportProgramError));

  const isStale = (key: string) =>
    !key.startsWith(engineer) || Number(key.split("/").at(-1)?.split("-")[0]) < Date.now() - KEPT_MS;

  async function read() {
    for (const key of await fileStore.keys()) {
      if (isStale(key)) await fileStore.remove(key);
      const file = key.startsWith(place) && (await fileStore.get(key));
      if (!file) continue;
      const { path } = phone.files.keep(file);
      kept.set(path, key);
      found.push({ path, field: fieldOf(key) });
    }
  }

  provide(shelfKey, {
    take(field) {
      const his = found.filter((file) => file.field === field);
      for (const file of his) found.splice(found.indexOf(file), 1);
      return his;
    },
    put(field, path) {
      if (kept.has(path)) return;
      // Its name is one that no other file has.
      const key = `${place}${field}/${Date.now()}-${path.slice(path.lastIndexOf("/") + 1)}`;
      kept.set(path, key);
      void inLine(async () => fileStore.put(key, await phone.files.open(path)));
    },
    drop(path) {
      const key = kept.get(path);
      kept.delete(path);
      if (key) void inLine(() => fileStore.remove(key));
    },
  });

  return {
    /** Comes before the fields: each then goes on sending what it has here. */
    find: () => inLine(read),
    /** The field of each file. */
    fields: computed(() => [...kept.values()].map(fieldOf)),
    forget: () =>
      inLine(async () => {
        for (const key of kept.values()) await fileStore.remove(key);
        kept.clear();
      }),
  };
}

export const keepUnsentAs = (field: string) => provide(fieldKey, field);

/** Whether the form around keeps these uploads; what it still has of the field is sent now. */
export function shelve(uploads: Ref<Picked[]>, add: (files: Picked[]) => unknown): boolean {
  const shelf = inject(shelfKey, undefined);
  const field = inject(fieldKey, undefined);
  if (!shelf || field === undefined) return false;
  watch(
    () => uploads.value.map(({ path }) => path),
    (paths, before) => {
      for (const path of paths) if (!before.includes(path)) shelf.put(field, path);
      for (const path of before) if (!paths.includes(path)) shelf.drop(path);
    },
  );
  const left = shelf.take(field);
  if (left.length) void add(left);
  return true;
}

/** The fields of a form that still have files to send, for pages that do not show them. */
export async function unsentFieldsOf(form: string): Promise<string[]> {
  const place = `${$store.state.appCommonConfig.userInfo?.id}/${form}/`;
  const keys = await fileStore.keys();
  return keys
    .filter((key) => key.startsWith(place))
    .map((key) => key.slice(place.length, key.lastIndexOf("/")));
}
