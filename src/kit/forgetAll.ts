import { keptRecords } from "./database";
import { fileStore } from "./fileStore";
import { storage } from "./storage";

async function empty(place: Pick<typeof keptRecords, "keys" | "remove">) {
  for (const key of await place.keys()) await place.remove(key);
}

/** Deletes all data that the app has stored on this phone: settings, records such as drafts, and files. */
export async function forgetAll() {
  storage.clear();
  sessionStorage.clear();
  await Promise.all([empty(keptRecords), empty(fileStore)]);
}
