import { keptFiles } from "./database";
import { isPhoneApp } from "./phone/platform";

type FileStore = typeof keptFiles;

/** The phone app stores files in a folder, because iPhones may delete a web view's database at any time. */
const store: Promise<FileStore> = isPhoneApp
  ? import("./phone/fileFolder").then(({ fileFolder }) => fileFolder)
  : Promise.resolve(keptFiles);

/** Stores files until they are removed, also when the app restarts. A call rejects if it fails. */
export const fileStore: FileStore = {
  keys: async () => (await store).keys(),
  get: async (key) => (await store).get(key),
  put: async (key, file) => (await store).put(key, file),
  remove: async (key) => (await store).remove(key),
};
