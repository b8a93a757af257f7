/** What outlives the app and is too large for `storage`: files, and records such as half-filled forms. */
const NAME = "files";
const PLACES = ["files", "records"] as const;
type Place = (typeof PLACES)[number];

let opened: Promise<IDBDatabase> | undefined;

function open(): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    const request = indexedDB.open(NAME, 2);
    request.onupgradeneeded = () => {
      const known = request.result.objectStoreNames;
      for (const place of PLACES) if (!known.contains(place)) request.result.createObjectStore(place);
    };
    request.onsuccess = () => {
      const database = request.result;
      database.onclose = () => (opened = undefined);
      // Another tab has a newer version of the app.
      database.onversionchange = () => {
        database.close();
        opened = undefined;
      };
      resolve(database);
    };
    request.onerror = () => reject(request.error);
  });
}

async function ask<Result>(
  place: Place,
  mode: IDBTransactionMode,
  question: (values: IDBObjectStore) => IDBRequest<Result>,
): Promise<Result> {
  const database = await (opened ??= open());
  const transaction = database.transaction(place, mode);
  const request = question(transaction.objectStore(place));
  return new Promise<Result>((resolve, reject) => {
    transaction.oncomplete = () => resolve(request.result);
    transaction.onabort = () => reject(transaction.error ?? request.error);
  });
}

/** The phone has no room left for it. */
export const isStorageFull = (failure: unknown) =>
  failure instanceof DOMException && failure.name === "QuotaExceededError";

function placeOf<Value>(place: Place) {
  /** Values for which a full phone has no room last as long as the app runs. */
  const unstored = new Map<string, Value>();
  const run = async <Result>(
    mode: IDBTransactionMode,
    question: (values: IDBObjectStore) => IDBRequest<Result>,
  ) => {
    try {
      return await ask(place, mode, question);
    } catch (failure) {
      if (isStorageFull(failure)) throw failure;
      // iPhones drop the connection while the app is in the background.
      opened = undefined;
      return ask(place, mode, question);
    }
  };
  return {
    async keys(): Promise<string[]> {
      const stored = await run("readonly", (values) => values.getAllKeys());
      return [...new Set([...stored.map(String), ...unstored.keys()])];
    },
    get: async (key: string) =>
      unstored.get(key) ?? run<Value | undefined>("readonly", (values) => values.get(key)),
    /** Rejects also where the value lasts only until the app ends. */
    async put(key: string, value: Value) {
      unstored.set(key, value);
      await run("readwrite", (values) => values.put(value, key));
      // A newer one may be on its way.
      if (unstored.get(key) === value) unstored.delete(key);
    },
    async remove(key: string) {
      unstored.delete(key);
      await run("readwrite", (values) => values.delete(key));
    },
  };
}

export const keptFiles = placeOf<Blob>("files");
/** Plain values only: texts, numbers, lists and records of them. */
export const keptRecords = placeOf<unknown>("records");
