/** Files that survive a restart, as `storage` keeps texts. */
const NAME = "files";

let opened: Promise<IDBDatabase> | undefined;

function open(): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    const request = indexedDB.open(NAME, 1);
    request.onupgradeneeded = () => request.result.createObjectStore(NAME);
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

async function run<Result>(mode: IDBTransactionMode, ask: (files: IDBObjectStore) => IDBRequest<Result>) {
  const database = await (opened ??= open());
  const transaction = database.transaction(NAME, mode);
  const request = ask(transaction.objectStore(NAME));
  return new Promise<Result>((resolve, reject) => {
    transaction.oncomplete = () => resolve(request.result);
    transaction.onabort = () => reject(transaction.error);
  });
}

export const fileStore = {
  keys: async () => (await run("readonly", (files) => files.getAllKeys())).map(String),
  get: (key: string) => run<Blob | undefined>("readonly", (files) => files.get(key)),
  put: (key: string, file: Blob) => run("readwrite", (files) => files.put(file, key)),
  remove: (key: string) => run("readwrite", (files) => files.delete(key)),
};
