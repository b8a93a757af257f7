// IndexedDB stores for what is too large for `storage`: files, and records such as unfinished forms.
import { Failure } from "./failure";

const DATABASE_NAME = "files";
const STORE_NAMES = ["files", "records"] as const;
type StoreName = (typeof STORE_NAMES)[number];

let opened: Promise<IDBDatabase> | undefined;

/** How long to wait for the database, which iOS 14.5 may never open. Nothing is then stored until the app starts again. */
const LONGEST_WAIT_MS = 10_000;
const NO_ANSWER = new Failure("indexedDB:fail timeout");

function open(): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    const request = indexedDB.open(DATABASE_NAME, 2);
    setTimeout(() => reject(NO_ANSWER), LONGEST_WAIT_MS);
    request.onupgradeneeded = () => {
      const existing = request.result.objectStoreNames;
      for (const storeName of STORE_NAMES)
        if (!existing.contains(storeName)) request.result.createObjectStore(storeName);
    };
    request.onsuccess = () => {
      const database = request.result;
      database.onclose = () => (opened = undefined);
      // Close the database if another tab with a newer version of the app wants to upgrade it.
      database.onversionchange = () => {
        database.close();
        opened = undefined;
      };
      resolve(database);
    };
    request.onerror = () => reject(request.error);
  });
}

async function runTransaction<Result>(
  storeName: StoreName,
  mode: IDBTransactionMode,
  action: (store: IDBObjectStore) => IDBRequest<Result>,
): Promise<Result> {
  const database = await (opened ??= open());
  const transaction = database.transaction(storeName, mode);
  const request = action(transaction.objectStore(storeName));
  return new Promise<Result>((resolve, reject) => {
    transaction.oncomplete = () => resolve(request.result);
    transaction.onabort = () => reject(transaction.error ?? request.error);
  });
}

/** Returns whether a value could not be stored because the phone's storage is full. */
export const isStorageFull = (failure: unknown) =>
  failure instanceof DOMException && failure.name === "QuotaExceededError";

function createStore<Value>(storeName: StoreName) {
  /**
   * Values that are not stored yet, or could not be stored because the phone is full. They are kept until the app
   * closes.
   */
  const unstored = new Map<string, Value>();
  const run = async <Result>(
    mode: IDBTransactionMode,
    action: (store: IDBObjectStore) => IDBRequest<Result>,
  ) => {
    try {
      return await runTransaction(storeName, mode, action);
    } catch (failure) {
      // Don't try again after a time-out: each call would wait as long, and hold up a submission.
      if (isStorageFull(failure) || failure === NO_ANSWER) throw failure;
      // iPhones close the database while the app is in the background, so open it again.
      opened = undefined;
      return runTransaction(storeName, mode, action);
    }
  };
  return {
    async keys(): Promise<string[]> {
      const stored = await run("readonly", (store) => store.getAllKeys());
      return [...new Set([...stored.map(String), ...unstored.keys()])];
    },
    get: async (key: string) =>
      unstored.get(key) ?? run<Value | undefined>("readonly", (store) => store.get(key)),
    /** Stores a value. If that fails it rejects, but keeps the value until the app closes. */
    async put(key: string, value: Value) {
      unstored.set(key, value);
      await run("readwrite", (store) => store.put(value, key));
      // The value is stored now, so drop the copy in memory, unless `put` was called again with a newer value.
      if (unstored.get(key) === value) unstored.delete(key);
    },
    async remove(key: string) {
      unstored.delete(key);
      await run("readwrite", (store) => store.delete(key));
    },
  };
}

export const keptFiles = createStore<Blob>("files");
/** Stores records by key. They may only consist of plain values: texts, numbers, and arrays and objects of them. */
export const keptRecords = createStore<unknown>("records");
