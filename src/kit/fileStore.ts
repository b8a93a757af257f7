import { keptFiles } from "./database";
import { isPhoneApp } from "./phone/platform";

type FileStore = typeof keptFiles;

/** iPhones drop a web view's database when they please, so the phone app keeps files as files. */
const store: Promise<FileStore> = isPhoneApp
  ? import("./phone/fileFolder").then(({ fileFolder }) => fileFolder)
  : Promise.resolve(keptFiles);

/** Files that survive a restart, as `storage` keeps texts. Each call rejects when it could not do its work. */
export const fileStore: FileStore = {
  keys: async () => (await store).keys(),
  get: async (key) => (await store).get(key),
  put: async (key, file) => (await store).put(key, file),
  remove: async (key) => (await store).remove(key),
};
