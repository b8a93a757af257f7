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
    keys: async () => (await run("readonly", (values) => values.getAllKeys())).map(String),
    get: (key: string) => run<Value | undefined>("readonly", (values) => values.get(key)),
    put: async (key: string, value: Value) => {
      await run("readwrite", (values) => values.put(value, key));
    },
    remove: async (key: string) => {
      await run("readwrite", (values) => values.delete(key));
    },
  };
}

export const keptFiles = placeOf<Blob>("files");
/** Plain values only: texts, numbers, lists and records of them. */
export const keptRecords = placeOf<unknown>("records");
